using System.Security.Cryptography;

namespace Services;

/// <summary>The key that every request to the back end carries. It is made at the first start.</summary>
internal static class ApiKey
{
    private const int Length = 40;
    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public static string In(string folder)
    {
        string path = Path.Combine(folder, "api.key");
        if (folder != "" && File.Exists(path) && File.ReadAllText(path) is { Length: Length } known)
            return known;
        string key = RandomNumberGenerator.GetString(Letters, Length);
        if (folder != "")
            PrivateFile.Write(path, key);
        return key;
    }
}
