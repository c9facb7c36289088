// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public abstract partial class AssetBundleChecker
{
    public void GetSizeMustDownload(IEnumerable<string> assetBundleNames, Action<double> onCompleted) =>
        Run(_GetSizeMustDownload(assetBundleNames, onCompleted));
}
