using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Plays the film from the trailer's bundle.</summary>
public sealed class VideoPlayerTest : ExtendedBehaviour<SM_AppExampleTest>
{
    [FromContent]
    public void _PlayVideo() => AssetBundleDownloader.Instance!.DownloadAssetBundle(["pv"], (_, isComplete, _) =>
    {
        if (isComplete)
            SceneManager.PlayVideo(SceneBaseManager.enumPlayVideoName.PV, () => DebugEx.Log("_PlayVideo"));
    });
}
