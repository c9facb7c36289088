namespace Game.Framework;

public static class GlobalAssetbundleSetting
{
    /// <summary>True if the loading scene has nothing to download.</summary>
    public static bool LoadFromLocal() => AssetBundleDownloader.Instance?.SelectABLoadType is AssetbundleLocation.Editor or AssetbundleLocation.Resources;
}

public static partial class GlobalResourcesSetting
{
    public const string GA_Assetbundle = "gameanimation";
}
