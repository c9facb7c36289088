namespace Game.Framework;

public static class GlobalAssetbundleSetting
{
    /// <summary>Whether the loading scene has nothing to bring.</summary>
    public static bool LoadFromLocal() => AssetBundleDownloader.Instance?.SelectABLoadType is AssetbundleLocation.Editor or AssetbundleLocation.Resources;
}

public static class GlobalResourcesSetting
{
    public const string GA_Assetbundle = "gameanimation";
    public const string ItemCombine_Spine = "GameAnimation/combine/Popup_combine_Anim";
}
