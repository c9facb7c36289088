using System.Security.Cryptography;

namespace Services;

/// <summary>The key that every request to the back end carries. It is made at the first start and lies where only the player's account can read it.</summary>
internal static class ApiKey
{
    private const int Length = 40;
    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public static string In(string folder)
    {
        if (folder == "")
            return New();
        string path = Path.Combine(folder, "api.key");
        if (File.Exists(path) && File.ReadAllText(path) is { Length: Length } known)
            return known;
        string key = New();
        Directory.CreateDirectory(folder);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new StreamWriter(path, options);
        file.Write(key);
        return key;
    }

    private static string New() => RandomNumberGenerator.GetString(Letters, Length);
}
