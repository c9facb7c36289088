using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder;

/// <summary>Stores results in files whose names are a hash of the inputs. Files that a build has not used are deleted at its end.</summary>
internal sealed class Cache(string folder)
{
    private readonly HashSet<string> _used = [];

    /// <summary>Combines any number of inputs into one key: texts and contents of files.</summary>
    public static string Key(params IEnumerable<object?> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (object? part in parts)
        {
            byte[] bytes = part as byte[] ?? Encoding.UTF8.GetBytes($"{part}");
            hash.AppendData(BitConverter.GetBytes(bytes.Length));
            hash.AppendData(bytes);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 16));
    }

    public byte[]? Get(string key)
    {
        string path = Use(key);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public bool Has(string key) => File.Exists(Use(key));

    public void CopyTo(string key, Stream target)
    {
        using FileStream file = File.OpenRead(Use(key));
        file.CopyTo(target);
    }

    public void Put(string key, byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        string path = Use(key);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    public void DropUnused()
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string path in Directory.EnumerateFiles(folder))
        {
            if (!_used.Contains(path))
                File.Delete(path);
        }
    }

    private string Use(string key)
    {
        string path = Path.Combine(folder, key);
        lock (_used)
            _used.Add(path);
        return path;
    }
}
