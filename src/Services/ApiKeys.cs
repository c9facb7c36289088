using System.Security.Cryptography;

namespace Services;

/// <summary>The keys for requests to the back end, one for each of its APIs. They are created at the first start.</summary>
internal sealed record ApiKeys(string Table, string KeyValue, string Test)
{
    private const int Length = 40;
    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public static ApiKeys In(string folder) => new(Key(folder, "table"), Key(folder, "key-value"), Key(folder, "test"));

    private static string Key(string folder, string api)
    {
        string path = Path.Combine(folder, $"{api}.key");
        if (folder != "" && File.Exists(path) && File.ReadAllText(path) is { Length: Length } saved && saved.All(Letters.Contains))
            return saved;
        string key = RandomNumberGenerator.GetString(Letters, Length);
        if (folder != "")
            Keep(path, key);
        return key;
    }

    /// <summary>On a full disk the key is only valid for this run.</summary>
    private static void Keep(string path, string key)
    {
        try
        {
            PrivateFile.Write(path, key);
        }
        catch (IOException)
        {
            // The key works nevertheless
        }
    }
}
