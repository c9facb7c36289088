using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>If a stage is lost, its bad ending is played in the same scene, so the bundles of both are downloaded together.</summary>
public sealed class LostStageTests : GameOnServers
{
    [Fact]
    public void ALostStageOfAnotherChapterHasItsPlaceAndItsMusic()
    {
        NewPlayer();
        AddSheet("4_9", """{"gameover_stage": "3_9", "customtag": ""}""", "", "");
        AddSheet("3_9", "", "waltz", "bg_white");
        GlobalGameSetting.Current_Stage = "4_9";
        SceneLoadManager.Instance!.LoadScene(SceneName.StoryGame);
        Until(() => Scenes.Active == nameof(SceneName.StoryGame));
        Assert.True(AssetBundleDownloader.Instance!.CheckLoadedAssetBundles(["bg_white", "bgm_waltz"]));
    }

    /// <summary>The popup of a server error reloads the scene in this way.</summary>
    [Fact]
    public void AStoryThatIsOpenedAnewBeginsItsStageAgain()
    {
        NewPlayer();
        GlobalGameSetting.Current_Stage = "1_1";
        SceneLoadManager.Instance!.LoadScene(SceneName.StoryGame);
        Until(() => Scenes.Active == nameof(SceneName.StoryGame) && Taps.Enabled);
        SceneLoadManager.Instance.RefreshThisScene();
        Until(() => Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>() is { MainController.StageIndex: "1_1" });
    }

    private static void AddSheet(string stage, string header, string music, string place)
    {
        string[] cells = [.. Enumerable.Repeat("", 32)];
        (cells[0], cells[17], cells[19], cells[23], cells[26]) = ("one", "s1-e", header, music, place);
        CachesText.AlwaysCachesText_Add($"gamecsv_0{stage[0]}", stage, new Grid([[], cells], 32));
    }
}
