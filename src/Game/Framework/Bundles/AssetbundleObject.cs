namespace Game.Framework;

/// <summary>A bundle that the game knows of: the checksum it should have, and its content once it is loaded.</summary>
public sealed class AssetbundleObject(string name)
{
    public string AssetbundleName { get; } = name;

    public Bundle? Assetbundle { get; set; }

    /// <summary>0 while nobody has told.</summary>
    public uint CRC { get; set; }
}
