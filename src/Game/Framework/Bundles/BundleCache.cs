using System.Security.Cryptography;
using System.Text;

namespace Game.Framework;

/// <summary>
/// The downloaded bundles on the player's disk, each under its cache version. Their names come from outside, so the files are named by
/// their hashes and can lie nowhere else.
/// </summary>
public sealed class BundleCache
{
    private static readonly PerWorld<BundleCache> Here = new(() => new BundleCache(World.Current.Options.DataFolder));

    private readonly string _folder;

    private BundleCache(string dataFolder)
    {
        _folder = dataFolder == "" ? Directory.CreateTempSubdirectory("bundles").FullName : Path.Combine(dataFolder, "bundles");
        Directory.CreateDirectory(_folder);
    }

    public static BundleCache Current => Here.Value;

    public string FileOf(string bundleName, int version) => Path.Combine(_folder, $"{Hash(bundleName)}.{version}");

    /// <summary>Where a download is written until it is whole.</summary>
    public string PartFileOf(string bundleName) => Path.Combine(_folder, $"{Hash(bundleName)}.part");

    /// <summary>Removes every copy of a bundle; true when there was one.</summary>
    public bool Clear(string bundleName)
    {
        string[] copies = Directory.GetFiles(_folder, $"{Hash(bundleName)}.*");
        foreach (string copy in copies)
            File.Delete(copy);
        return copies.Length > 0;
    }

    public void Clear()
    {
        foreach (string file in Directory.GetFiles(_folder))
            File.Delete(file);
    }

    private static string Hash(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
}
