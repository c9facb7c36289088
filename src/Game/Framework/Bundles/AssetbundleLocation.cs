namespace Game.Framework;

/// <summary>Where bundles come from.</summary>
public enum AssetbundleLocation
{
    S3_Sandbox = 0,
    S3_Release = 1,

    /// <summary>The folder that came with the game.</summary>
    StreamingAsset = 2,
    Editor = 3,

    /// <summary>There are no bundles: everything is built in.</summary>
    Resources = 4,
}
