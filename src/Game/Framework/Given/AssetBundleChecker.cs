// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public abstract partial class AssetBundleChecker
{
    public void GetSizeMustDownload(IEnumerable<string> assetBundleNames, Action<double> onCompleted) =>
        Run(_GetSizeMustDownload(assetBundleNames, onCompleted));
}
