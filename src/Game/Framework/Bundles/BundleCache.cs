using System.Security.Cryptography;
using System.Text;

namespace Game.Framework;

/// <summary>
/// The downloaded bundles on the player's disk. Each file is identified by its own checksum, so no separate record can be wrong about it. The names of bundles
/// come from outside; files are named by their hashes, so they can never end up in another folder.
/// </summary>
public sealed class BundleCache : IDisposable
{
    private static readonly PerWorld<BundleCache> Here = new(() => new BundleCache(World.Current.Options.DataFolder));

    private readonly string _folder;
    private readonly bool _isForThisRun;

    private BundleCache(string dataFolder)
    {
        _isForThisRun = dataFolder == "";
        _folder = _isForThisRun ? Directory.CreateTempSubdirectory("bundles").FullName : Path.Combine(dataFolder, "bundles");
        Directory.CreateDirectory(_folder);
    }

    public static BundleCache Current => Here.Value;

    public string FileOf(string bundleName, uint checksum) => Path.Combine(_folder, $"{Hash(bundleName)}.{checksum:x8}");

    /// <summary>The file that a download is written to until it is complete.</summary>
    public string PartFileOf(string bundleName) => Path.Combine(_folder, $"{Hash(bundleName)}.part");

    /// <summary>Replaces all older copies by a complete download. Returns its checksum. Can be called on any thread.</summary>
    public uint Take(string bundleName)
    {
        string part = PartFileOf(bundleName);
        uint checksum = Checksum.Of(File.ReadAllBytes(part));
        foreach (string old in CopiesOf(bundleName).Where(copy => copy != part))
            File.Delete(old);
        File.Move(part, FileOf(bundleName, checksum), overwrite: true);
        return checksum;
    }

    /// <summary>Deletes every copy of a bundle. Returns true if there was one.</summary>
    public bool Clear(string bundleName)
    {
        string[] copies = CopiesOf(bundleName);
        foreach (string copy in copies)
            File.Delete(copy);
        return copies.Length > 0;
    }

    public void Clear()
    {
        foreach (string file in Directory.GetFiles(_folder))
            File.Delete(file);
    }

    public void Dispose()
    {
        if (!_isForThisRun)
            return;
        try
        {
            Directory.Delete(_folder, recursive: true);
        }
        catch (IOException)
        {
            // A download is still writing there; the system deletes such temporary folders itself
        }
    }

    private static string Hash(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)));

    private string[] CopiesOf(string bundleName) => Directory.GetFiles(_folder, $"{Hash(bundleName)}.*");
}
