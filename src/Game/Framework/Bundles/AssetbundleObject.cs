namespace Game.Framework;

/// <summary>A bundle that the game knows of: the checksum it should have, and its content once it is loaded.</summary>
public sealed class AssetbundleObject(string name)
{
    public string AssetbundleName { get; } = name;

    public Bundle? Assetbundle { get; set; }

    /// <summary>0 while it is unknown.</summary>
    public uint CRC { get; set; }

    /// <summary>
    /// The checksum that was requested, and that of the copy which the host sent. They differ while files on the host are being replaced; the next start tries
    /// again.
    /// </summary>
    public (uint Requested, uint Given) Fetched { get; set; }

    /// <summary>The path of the copy on this device, whether it exists yet or not.</summary>
    public string File => BundleCache.Current.FileOf(AssetbundleName, Fetched.Requested == CRC ? Fetched.Given : CRC);
}
