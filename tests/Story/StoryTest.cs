using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>The story scene before any stage is loaded.</summary>
public abstract class StoryTest : InterfaceTest
{
    protected StoryTest(params string[] bundles)
    {
        Scenes.Open("StoryGame");
        AssetBundleDownloader.Instance!.DownloadAssetBundle([.. bundles], (_, _, _) => { });
        Pass(0.1f);
    }

    protected static SM_StoryGame Scene => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!;
}
