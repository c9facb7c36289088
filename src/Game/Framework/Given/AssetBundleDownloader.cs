// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public sealed partial class AssetBundleDownloader
{
    public const string jp_CannotWrite = "このアプリをプレイするのに十分な端末空き容量がありません";

    public bool CheckListAlwayLoadisLoaded() => CheckLoadedAssetBundles(listAssetBundleAlwayLoad);

    public List<string> GetListAssetbundleName() => [.. mAssetbundleObjects.Keys];
}
