using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>The stage that tells how another one was lost is played in its place, so what it needs is brought with that one.</summary>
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

    /// <summary>As the popup of a server's error does.</summary>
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
