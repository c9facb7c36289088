// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    public const string jp_CannotWrite = "このアプリをプレイするのに十分な端末空き容量がありません";

    public bool CheckListAlwayLoadisLoaded() => CheckLoadedAssetBundles(listAssetBundleAlwayLoad);

    public List<string> GetListAssetbundleName() => [.. mAssetbundleObjects.Keys];
}
