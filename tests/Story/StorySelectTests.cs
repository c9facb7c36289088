using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The stage chart when a player returns from a stage.</summary>
public sealed class StorySelectTests : GameOnServers
{
    public StorySelectTests()
    {
        NewPlayer();
        OpeningChapter.Skip();
        Progress.Init_Start();
    }

    private static StageDataManager Progress => StageDataManager.Instance!;

    private static SM_StorySelect Chart => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StorySelect>()!;

    private static string Chapters => PPManager.GetString(PPKey.string_StoryChapter);

    /// <summary>Taps are blocked while the lock breaks, even before the lesson about keys, when the first chapter can be read again.</summary>
    [Theory]
    [InlineData("1_6", "2_0", "11000000")]
    [InlineData("2_21", "3_0", "11100000")]             // this is not the true ending, but continues nevertheless
    [InlineData("2_20", "3_0", "11100000")]
    [InlineData("7_32", "8_0", "11111111")]
    [InlineData("8_13", "8_0", "11111111")]
    public void TheLastStageOfAChapterOpensTheNext(string stage, string chosen, string open)
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToChapter2);
        ComeFrom(stage);
        Until(() => Taps.Enabled && Chart.SelectChapter == chosen && Chapters == open, 20);
        Assert.False(ExtendedBehaviour.GC_PopupController.isPopupShowing);
        Assert.Equal(3, Progress.GetStoryNormalStage_Json($"{chosen[0]}_1")!.Release);
    }

    /// <summary>The chart fades, too. Nothing on it may vanish before, or stay longer.</summary>
    [Fact]
    public void ShipAndShoreOfTheLastChapterFadeOut()
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToChapter2);
        ComeFrom("1_6");
        Node ship = Tree.First<ChartShip>()!.Node;
        Image shore = Chart.Shore.Get<Image>()!;
        Group chart = Chart.StoryScroller.GetOrAdd<Group>(), shoreFade = Chart.Shore.Node.GetOrAdd<Group>();
        Until(() => ship.Scale.X > 0f);
        Until(() =>
        {
            Assert.True(ship.Scale.X > 0f || chart.Alpha < 0.3f);
            Assert.Equal(chart.Alpha, shore.Alpha * shoreFade.Alpha, 0.01f);
            return Taps.Enabled && chart.Alpha == 1f && shore.Sprite!.Name.EndsWith("shore_2_0", StringComparison.Ordinal);
        }, 20);
        Assert.Equal(Chart.goParentCellList.Part("2_1").WorldPosition.X, ship.WorldPosition.X, 1f);     // she has not set out from the old chart
    }

    /// <summary>Two chapters open at the same time, from black. The card of the extra one waits for a tap, and the story continues in the other.</summary>
    [Fact]
    public void TheFifthChapterOpensTwo()
    {
        ComeFrom("5_38");
        Assert.Equal(1f, Chart.Image_BlackScreen.Alpha);
        Node? button = null;
        Until(() => (button = ExtendedBehaviour.GC_PopupController.goCanvasPopup.Find("ShuttleStage_UnLockAnim(Clone)/Tapscreen/Button")) is { ActiveInTree: true } && Taps.Enabled);
        button!.Get<UIButton>()!.Click();
        Until(() => Taps.Enabled && Chart.SelectChapter == "6_0", 20);
        Wait(1);
        Assert.Equal(("11111100", "1", "6_1", 0f),
            (Chapters, PPManager.GetString(PPKey.string_StoryChapter_Extra), PPManager.GetString(PPKey.string_FocusStoryNo), Chart.Image_BlackScreen.Alpha));
        Assert.False(ExtendedBehaviour.GC_PopupController.isPopupShowing);
    }

    [Theory]
    [InlineData("8_25", PPKey.bool_TrueEnd)]
    [InlineData("8_14", PPKey.bool_AnotherEnd)]
    public void AnEndingIsRemembered(string stage, string key)
    {
        ComeFrom(stage);
        Until(() => Taps.Enabled && PPManager.GetBool(key));
    }

    /// <summary>The line to the next stage is drawn in red, and that stage is offered. If it is not written yet, there is only a notice.</summary>
    [Fact]
    public void TheWayThatWasTakenIsDrawn()
    {
        ComeFrom("1_2");
        Assert.False(StoryCellView.CheckLineColor("1_3", "1_2"));
        Until(() => ExtendedBehaviour.GC_PopupController.isPopupShowing);
        Assert.Equal((true, false, "1_3"), (StoryCellView.CheckLineColor("1_3", "1_2"), Progress.IsLineAnimFlag, PPManager.GetString(PPKey.string_FocusStoryNo)));
        Chart.Interruption_NormalStory("1_2");
        Assert.Equal(enumStageStatus.Clear, Progress.GetStatusOfStage("1_2"));          // it stays read if the player leaves it in the middle the next time
    }

    /// <summary>If the player closes the game at the last curtain, the line is drawn the next time, and the chart shows where it leads.</summary>
    [Fact]
    public void TheWayIsNotLostWithTheLastCurtain()
    {
        Progress.SetFlag_StageClear("1_2", "1_3", lineAnimation: true, debug: false, sync: true);
        Progress.Set_EndStageNo("1_2");
        Progress.GiveEarned();
        Assert.False(StoryCellView.CheckLineColor("1_3", "1_2"));
        Progress.IsLineAnimFlag = false;                // the next run only knows what was saved
        Progress.Set_StageSelect_Status_HOME();
        SceneLoadManager.Instance!.LoadScene(SceneName.StorySelect);
        Until(() => Scenes.Active == nameof(SceneName.StorySelect) && Taps.Enabled);
        Assert.Equal((true, "1_3"), (StoryCellView.CheckLineColor("1_3", "1_2"), PPManager.GetString(PPKey.string_FocusStoryNo)));
    }

    /// <summary>Some stages require a rank. Below it, the player is sent to work; as soon as he has it, the door opens and the stage is offered.</summary>
    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(2, 3, false)]
    [InlineData(2, 3, true)]                            // another popup opens before the scene is visible, and can be closed
    public void ARankOpensItsDoor(int rank, int level, bool isInterrupted)
    {
        PPManager.SetString(PPKey.json_UserInfo, $$"""{"Lv":{{rank}}}""");
        ComeFrom("4_1");
        Until(() => ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.GetBelow<PopUp_StoryMission>() is not null);
        if (isInterrupted)
        {
            ExtendedBehaviour.GC_PopupController.ShowPopupText(Popup.S, "", "", "btn_ok");
            Until(() => Taps.Enabled);
            ExtendedBehaviour.GC_PopupController.PopupClose();
        }
        Wait(3);
        ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()!.Get<PopUp_Common>()!.Btn_Click_Event(rank < 2 ? 0 : 1);
        Wait(4);
        Assert.Equal((level, true), (Progress.GetStoryNormalStage_Json("4_8")!.Release, Taps.Enabled));
    }

    /// <summary>Before the first stage that costs a key, the player learns where keys are earned, and is sent there.</summary>
    [Fact]
    public void TheFirstKeyIsExplained()
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToChapter2);
        ComeFrom("2_3");
        Until(() => TutorialManager.tutorialNavi is { } navi && navi.GetCreateField.Children is [{ Name: var lifted }] && lifted.StartsWith("2_4", StringComparison.Ordinal), 20);
        Assert.Equal(21, PPManager.GetInt(PPKey.int_Tutorial_StorySelect));
        TutorialManager.tutorialNavi!.btnFullScreen.Click();
        Until(() => PPManager.GetInt(PPKey.int_Tutorial_StorySelect) == 22 && Taps.Enabled);
        TutorialManager.tutorialNavi!.GetCreateField.Children[0].Get<Button>()!.Click();
        Until(() => Scenes.Active == nameof(SceneName.Home));
        Assert.Null(TutorialManager.tutorialNavi);
    }

    /// <summary>On the first visit, the way through the first chapter is drawn. A side stage that writers add there stays unread.</summary>
    [Fact]
    public void ASideStageOfTheFirstChapterIsNotMarkedAsRead()
    {
        var added = new StoryStatus { StoryNo = "1_7", Room = "hall", FromStage = "1_5", PosX = "6", PosY = "2", StoryType = "side" };
        StageDataManager.SODB_StoryStatus.SODataBase.Insert(5, added);
        Progress.Init_Start();
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToChapter2);
        PPManager.SetString(PPKey.string_FocusStoryNo, OpeningChapter.Last);
        Progress.Set_StageSelect_Status_HOME();
        SceneLoadManager.Instance!.LoadScene(SceneName.StorySelect);
        Until(() => Scenes.Active == nameof(SceneName.StorySelect));
        Wait(2);
        Assert.Equal((true, false), (StoryCellView.CheckLineColor("1_6", "1_5"), Progress.GetStatusOfStage("1_7") == enumStageStatus.Clear));
    }

    /// <summary>Saves what the story scene saves at the end of a stage.</summary>
    private void ComeFrom(string stage)
    {
        for (int chapter = 1; chapter <= stage[0] - '0'; chapter++)
            Progress.Set_ChapterRelease($"{chapter}_0", true);
        Progress.SetFlag_StageClear(stage, null, lineAnimation: true, debug: false, sync: true);
        Progress.Set_EndStageNo(stage);
        Wait(0.5);
        SceneLoadManager.Instance!.LoadScene(SceneName.StorySelect);
        Until(() => Scenes.Active == nameof(SceneName.StorySelect) && Chart.SelectChapter[0] == stage[0]);
    }
}
