using Game.App;
using Game.Framework;
using Game.Gallery;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The end of a stage: its last pictures, what is saved, and where the player goes next.</summary>
public sealed class StageEndTests() : StoryTest("gameanimation", "insert", "se")
{
    private static StageDataManager Progress => StageDataManager.Instance!;

    [Theory]
    [InlineData("1_2", "csv1_3", "", "1_3")]
    [InlineData("1_2", "csv1_3@s9#lamp:true", "", "1_3")]      // no way was open
    [InlineData("5_25", "csv5_1", "", "5_27")]
    [InlineData("5_25", "csv5_1", "true", "5_27")]              // the script says "yes"
    [InlineData("5_25", "csv5_1", "yes", "5_26")]
    public void ANewWayIsDrawnOnTheChart(string stage, string nextTag, string flag, string next)
    {
        foreach (string id in (string[])["5_26", "5_27"])
            StageDataManager.SODB_StoryStatus.SODataBase.Add(new StoryStatus { StoryNo = id, FromStage = "5_25" });
        StageDataManager.SODB_StoryStatus.SODataBase.Add(new StoryStatus { StoryNo = "5_25" });
        Progress.Init_Start();
        Scene.SaveController.SetFlag("save_5_26flag", flag);
        End(stage, nextTag);
        Assert.Equal((SceneName.StorySelect, enumStageStatus.Clear), (NextScene, Progress.GetStatusOfStage(stage)));
        Assert.Equal((true, stage, next), (Progress.IsLineAnimFlag, Progress.Fromm_StageNo, Progress.Destination_StoryNo));
        Assert.Equal(stage, PPManager.GetString("string_FocusStoryNo"));
    }

    /// <summary>Players often close the game at the last curtain, and must not lose anything by that.</summary>
    [Theory]
    [InlineData("4_43", "csv5_1", "save_osoto_4_43", "11111000", 11)]
    [InlineData("8_25", "csv9_1", "", "10000000", 0)]
    [InlineData("8_14", "gameover", "", "10000000", 0)]
    public void AllThatAStageGivesIsThereBeforeItsCurtain(string stage, string nextTag, string flag, string chapters, int guest)
    {
        Progress.CheckChapterRelease();
        if (flag != "")
        {
            Scene.SaveController.SetFlag(flag);
            for (int chapter = 2; chapter < 5; chapter++)
                Progress.Set_ChapterRelease($"{chapter}_0", true);
        }
        GlobalGameSetting.Current_Stage = stage;
        Scene.StillController.AddUnlockStill("still_5_24");
        Scene.EndGameController_.ProcessEndGame(stage, new GameCSVData { Index_NextTag = nextTag });
        StillData shown = Progress.GetList_StillData().Find(still => still.SysName == "still_5_24")!;
        Assert.Equal(GalleryCellStatus.Unlock, Progress.GetStatusOfStill(GalleryDataManager.enumAlbumMode.ModeStill, shown.Index));
        Assert.Equal((enumStageStatus.Clear, chapters, stage), (Progress.GetStatusOfStage(stage), PPManager.GetString("string_StoryChapter"), PPManager.GetString("string_FocusStoryNo")));
        Assert.Equal((stage == "8_25", stage == "8_14", flag != ""),
            (PPManager.GetBool(PPKey.bool_TrueEnd), PPManager.GetBool(PPKey.bool_AnotherEnd), Progress.GetEndFlagStatus("save_osoto_4_43")));
        Assert.Equal(guest > 0, PPManager.GetString(PPKey.string_Home_Character).StatusAt(11) == 1);
    }

    [Fact]
    public void TheFirstChapterLeadsBackToTheChart()
    {
        End("1_6", "csv2_1");
        Pass(3f);
        Tap(Scene.Node);
        Pass(3.5f);
        Assert.Equal(SceneName.StorySelect, NextScene);
    }

    [Fact]
    public void NothingCanBeOpenedWhileTheCurtainFalls()
    {
        End("3_19", "csv4_1");
        Pass(3f);
        Tap(Scene.Node);
        Pass(0.1f);
        Assert.False(Taps.Enabled);
        Pass(3f);
        Assert.Equal(SceneName.StorySelect, NextScene);
    }

    [Fact]
    public void ASpecialStoryHasItsDigitAndAPageOfAProfileNothing()
    {
        End("SS2", "");
        World.Log.Clear();                              // the picture for its card does not exist yet
        Assert.Equal("0200000000", PPManager.GetString("string_SpecialStage"));
        End("Profile_3", "");
        Assert.Equal((SceneName.StorySelect, enumChapterNo.Special), (NextScene, GlobalData.TargetChapterNo));
        Assert.Equal("SS2", PPManager.GetString("string_FocusStoryNo"));
    }

    [Theory]
    [InlineData("3_16", true)]
    [InlineData("3_17", false)]
    public void SomeLossesAreRemembered(string stage, bool isRemembered)
    {
        End(stage, "gameover");
        Pass(7f);
        Tap(Scene.Node);
        Pass(0.5f);
        Assert.Equal((SceneName.StorySelect, isRemembered), (NextScene, Progress.Get_GameOverFlag(stage)));
    }

    [Fact]
    public void ALostStageIsFollowedByItsBadEndInTheSameScene()
    {
        Scene.SaveController.SetFlag("lamp");
        Scene.SaveController.SetFlag("save_lamp");
        Scene.ItemsController.ListCurrentItems.Add(new GameItemData { ItemID = "hook" });
        Scene.EndGameController_.ProcessGotoBadEnd("1_3");
        Pass(6f);
        Assert.Equal("1_3", Scene.MainController.StageIndex);
        Assert.StartsWith("毯子一條三文", Scene.MainController._TalkUI.TextSerif.Value);
        Assert.Equal((true, SceneName.None), (Taps.Enabled, NextScene));
        Assert.Equal((false, true), (Scene.SaveController.GetBoolFlag("lamp"), Scene.SaveController.GetBoolFlag("save_lamp")));
        Assert.Null(Scene.ItemsController.GetItemInfo("hook"));
    }

    [Fact]
    public void AStageCanLeadToTheCabin()
    {
        Scene.EndGameController_.ProcessBackToMiniGame();
        Pass(3.4f);
        Assert.Equal(SceneName.MiniGame, NextScene);
    }

    [Fact]
    public void TheLastPicturesComeOneAfterAnother()
    {
        Scene.SelectTextTapMode = SM_StoryGame.enumTextTapMode.auto;
        Scene.SoundController.Play_SE("river-loop");
        Scene.SoundController.Play_SE("door");
        End("1_2", "csv1_3", "endtalk#still-insert_tag_1@endtalk#automode_off@endtalk#still-insert_wick_1");
        Assert.Equal(("insert_tag_1", SM_StoryGame.enumTextTapMode.none), (Still, Scene.SelectTextTapMode));
        Assert.Empty(AudioManager.AudioManagerInstance!.PlayingSounds);
        Pass(3.25f + 3f);
        Assert.Equal("insert_wick_1", Still);
        Assert.Equal(SceneName.None, NextScene);
        Pass(3.25f + 3f);
        Assert.Equal(SceneName.StorySelect, NextScene);
    }

    private static SceneName NextScene => SceneLoadManager.Instance!.GetNextSceneName();

    private string? Still => Scene.StillController.InsertPanel.Children.ToArray().LastOrDefault()?.Name;

    /// <summary>Plays until the screen is black after the last line.</summary>
    private void End(string stage, string nextTag, string actions = "")
    {
        GlobalGameSetting.Current_Stage = stage;
        Scene.EndGameController_.ProcessEndGame(stage, new GameCSVData { Index_NextTag = nextTag, Index_CustomTag = actions });
        Pass(0.25f + 3f + 0.1f);
    }
}
