namespace Game.Framework;

/// <summary>A bundle that the game knows of: the checksum it should have, and its content once it is loaded.</summary>
public sealed class AssetbundleObject(string name)
{
    public string AssetbundleName { get; } = name;

    public Bundle? Assetbundle { get; set; }

    /// <summary>0 while it is unknown.</summary>
    public uint CRC { get; set; }

    /// <summary>That of the copy which the host has given for this one. They differ while the host changes its files; the next start asks again.</summary>
    public (uint Asked, uint Given) Fetched { get; set; }

    /// <summary>The copy on this device, or where it will lie.</summary>
    public string File => BundleCache.Current.FileOf(AssetbundleName, Fetched.Asked == CRC ? Fetched.Given : CRC);
}
