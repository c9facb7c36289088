// These members work, but the game itself does not call them.

namespace Game.Framework;

public abstract partial class AssetBundleChecker
{
    public void GetSizeMustDownload(IEnumerable<string> assetBundleNames, Action<double> onCompleted) =>
        Run(_GetSizeMustDownload(assetBundleNames, onCompleted));
}
