// These members work, but the game itself does not call them.

namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    public const string jp_CannotWrite = "このアプリをプレイするのに十分な端末空き容量がありません";

    public bool CheckListAlwayLoadisLoaded() => CheckLoadedAssetBundles(listAssetBundleAlwayLoad);

    public List<string> GetListAssetbundleName() => [.. mAssetbundleObjects.Keys];
}
