using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>What is saved of the player's way through the story. The test has a small second chapter with branches that join again.</summary>
public sealed class StageProgressTests : InterfaceTest
{
    public StageProgressTests()
    {
        StageDataManager.SODB_StoryStatus.SODataBase.RemoveAll(stage => stage.StoryNo[0] != '1');
        StageDataManager.SODB_StoryStatus.SODataBase.AddRange(
        [
            new StoryStatus { StoryNo = "2_1", FromStage = "" },
            new StoryStatus { StoryNo = "2_3", FromStage = "2_1" },
            new StoryStatus { StoryNo = "2_4", FromStage = "2_1" },
            new StoryStatus { StoryNo = "2_5", FromStage = "2_3-2_4", StoryType = "end" },
            new StoryStatus { StoryNo = "2_21" },
            new StoryStatus { StoryNo = "3_1" },
            new StoryStatus { StoryNo = "5_38" },
            new StoryStatus { StoryNo = "shuttle_1" },
            new StoryStatus { StoryNo = "9_1" },
        ]);
        Progress.ResetStageJson();
    }

    private static StageDataManager Progress => StageDataManager.Instance!;

    [Fact]
    public void ANewPlayerBeginsWithTheFirstStage()
    {
        Assert.Equal((3, true), (Level("1_1"), Progress.GetStoryNormalStage_Json("1_1")!.FreeStage));
        Assert.Equal((0, false), (Level("2_4"), Progress.GetStoryNormalStage_Json("2_4")!.FreeStage));
        Assert.Equal(("10000000", "1_1"), (PPManager.GetString("string_StoryChapter"), PPManager.GetString("string_FocusStoryNo")));
        const string from = """{"FromStageNo":"2_3","LineColor":false},{"FromStageNo":"2_4","LineColor":false}""";
        Assert.Equal($$"""{"Release":0,"FreeStage":true,"FromStages":[{{from}}],"NextStages":[]}""", PPManager.GetString("json_StoryNormalStage_2_5"));
    }

    [Theory]
    [InlineData(null, "2_3")]
    [InlineData("2_4", "2_4")]
    [InlineData("2_4@rope", "2_4")]
    [InlineData("9_9", "")]                             // the chart has no such stage
    public void AClearedStageTakesOneWay(string? next, string taken)
    {
        Progress.SetFlag_StageClear("2_1", "2_3", lineAnimation: false, debug: false, sync: true);
        Progress.SetFlag_StageClear("2_1", next, lineAnimation: true, debug: false, sync: true);
        Assert.Equal((enumStageStatus.Clear, taken), (Progress.GetStatusOfStage("2_1"), Taken("2_1")));
        Assert.Equal((taken != "", taken, taken == "" ? "" : "2_1"), (Progress.IsLineAnimFlag, Progress.Destination_StoryNo, Progress.Fromm_StageNo));
        Assert.True(IsDrawn("2_3", "2_1"));
        Assert.False(IsDrawn("2_4", "2_1"));            // the chart still has to draw it
    }

    /// <summary>Saving one stage must not overwrite the line that the next one has drawn.</summary>
    [Fact]
    public void AChainOfClearedStagesKeepsItsLine()
    {
        Progress.SetFlag_StageClear("2_3", "2_5", lineAnimation: false, debug: false, sync: true);
        Progress.SetFlag_StageClear("2_1", "2_3", lineAnimation: false, debug: false, sync: true);
        Assert.Equal((true, true, "2_5", "2_3"), (IsDrawn("2_5", "2_3"), IsDrawn("2_3", "2_1"), Taken("2_3"), Taken("2_1")));
    }

    /// <summary>Servers and files store it as text, according to the start of its key.</summary>
    [Fact]
    public void ALostStageIsRememberedAlsoAfterItsValueWasAText()
    {
        Progress.Set_GameOverFlag("3_16");
        Assert.Equal("1", PPManager.GetString("string_GameOverFlag3_16"));
        PPManager.SetString("string_GameOverFlag3_16", "1");
        Assert.True(Progress.Get_GameOverFlag("3_16"));
    }

    [Fact]
    public void AWayCanBeTakenBack()
    {
        Progress.SetFlag_StageClear("2_1", "2_4", lineAnimation: false, debug: false, sync: true);
        Assert.True(IsDrawn("2_4", "2_1"));
        Progress.SetFlag_StageClear("2_1", "2_4", lineAnimation: false, debug: true, sync: true);
        Assert.Equal(("", false, 5), (Taken("2_1"), IsDrawn("2_4", "2_1"), Level("2_1")));
    }

    [Fact]
    public void ThereIsNoLevelSix()
    {
        Progress.SetStoryNormalStageRelease("1_2", 6, sync: true);
        Assert.Equal(0, Level("1_2"));
        Assert.Contains("1_2", Assert.Single(World.Log.Errors).Text, StringComparison.Ordinal);
        World.Log.Clear();
    }

    [Theory]
    [InlineData("2_0", "2_1", "string_StoryChapter", "11000000", "10000000")]
    [InlineData("1_0", "1_1", "string_StoryChapter", "10000000", "10000000")]      // it never closes again
    [InlineData("4.5_0", "shuttle_1", "string_StoryChapter_Extra", "1", "0")]
    [InlineData("9_0", "9_1", "string_StoryChapter", "100000001", "100000000")]     // a save from before this chapter existed has no digit for it
    public void AChapterOpensWithItsFirstStage(string chapter, string stage, string key, string open, string closed)
    {
        Progress.Set_ChapterRelease(chapter, true);
        Assert.Equal((3, open, true), (Level(stage), PPManager.GetString(key), Progress.Get_ChapterRelease(chapter)));
        Progress.SetStoryNormalStageRelease(stage, 4, sync: false);
        Progress.Set_ChapterRelease(chapter, true);
        Progress.Set_ChapterRelease(chapter, false);
        Assert.Equal((4, closed), (Level(stage), PPManager.GetString(key)));
    }

    [Theory]
    [InlineData("", "10000000")]
    [InlineData("player", "11100000")]
    public void NoChapterIsClosedBehindAnOpenStage(string user, string chapters)
    {
        PPManager.SetString(PPKey.string_USER_ID, user);
        Progress.SetStoryNormalStageRelease("3_1", 3, sync: false);
        Progress.SetStoryNormalStageRelease("shuttle_1", 5, sync: false);
        Progress.CheckChapterRelease();
        Assert.Equal(chapters, PPManager.GetString("string_StoryChapter"));
    }

    [Fact]
    public void AnOlderSaveGetsWhatItsStagesHaveEarned()
    {
        Progress.SetStoryNormalStageRelease("1_6", 5, sync: false);
        PPManager.SetString("string_save_osoto_7_24", "yes");
        Progress.Init_Start();
        Progress.Init_Start();
        Assert.Equal(("11000000", true), (PPManager.GetString("string_StoryChapter"), Progress.GetEndFlagStatus("save_osoto_7_24")));
        Assert.Equal("010000000000", PPManager.GetString("string_Home_Character"));
    }

    /// <summary>
    /// Until the player has been told about keys, the lobby only offers the story. If he has read on without that, the lesson continues with work.
    /// </summary>
    [Theory]
    [InlineData(4, 11)]
    [InlineData(5, 22)]
    public void NobodyWaitsForALessonThatHeHasPassed(int level, int lesson)
    {
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.ToChapter2);
        Progress.SetStoryNormalStageRelease("2_4", level, sync: false);
        Progress.Init_Start();
        Assert.Equal(lesson, PPManager.GetInt(PPKey.int_Tutorial_StorySelect));
    }

    [Fact]
    public void SpecialStoriesAndRewardsHaveADigitEach()
    {
        Progress.Interruption_SpecialStory("SS3");
        Progress.SetStorySpecialStageRelease("SS10", 2, sync: true);
        Progress.Interruption_SpecialStory("SS10");
        Progress.SetStorySpecialStageRelease("SS99", 2, sync: true);
        Assert.Equal("0010000002", PPManager.GetString("string_SpecialStage"));
        Progress.Set_SNS_ShareReward("8_0", true);
        Progress.Set_SNS_ShareReward("SS0", true);
        Assert.Equal(("000000010", "0"), (PPManager.GetString("string_GetReward_SNS"), PPManager.GetString("string_GetReward_SNS_Extra")));
    }

    [Fact]
    public void HowAStageEndedHoldsOnceItIsConfirmed()
    {
        Progress.SetEndFlag("save_osoto_5_31", true);
        Assert.False(Progress.GetEndFlagStatus("save_osoto_5_31"));
        Progress.EndFlagValue_Swap("save_osoto_5_31");
        Progress.SetEndFlag("save_osoto_9_9", true);
        Progress.EndFlagValue_Swap("save_osoto_9_9");
        Assert.Equal("""{"Chapter4Flag":"0-9","Chapter5Flag":"1-9","Chapter7Flag":"0-9","Chapter8Flag":"0-9"}""", PPManager.GetString("json_StoryEndFlag"));
        Assert.Equal((true, false), (Progress.GetEndFlagStatus("save_osoto_5_31"), Progress.GetEndFlagStatus("save_osoto_9_9")));
    }

    [Fact]
    public void TheTitleChangesWithTheChapters()
    {
        Assert.Equal(0, Progress.GetTitleStillInfo());
        Progress.SetStoryNormalStageRelease("1_6", 4, sync: false);
        Assert.Equal(0, Progress.GetTitleStillInfo());
        Progress.SetStoryNormalStageRelease("2_21", 5, sync: false);
        Assert.Equal((2, "202"), (Progress.GetTitleStillInfo(), PPManager.GetString("string_Gallery_TitleStill")[..3]));
        Progress.ResetStageJson();
        Assert.Equal((0, 0), (Progress.GetTitleStillInfo(), Level("2_21")));
    }

    [Fact]
    public void TheSpecialStoriesAreAnEntryAmongTheChapters()
    {
        string[] chapters = [.. StageDataManager.StorySelect_NormalChapters.Select(row => row.StoryNo)];
        Assert.Equal(("4.5_0", "SS0"), (chapters[4], chapters[^1]));
        Assert.Equal(["SS1", "SS2"], StageDataManager.StorySelect_SpecialChapters.Select(row => row.StoryNo).Take(2));
    }

    [Fact]
    public void TheChartKnowsWhereThePlayerComesFrom()
    {
        Progress.Set_InterruptionStageNo("1_1");
        Assert.Equal(StageDataManager.StageSelect_Status.From_Game_Interruption, Progress.Get_StageSelect_Status());
        Progress.Set_EndStageNo("5_38");
        Assert.Equal((StageDataManager.StageSelect_Status.From_Game_End, true), (Progress.Get_StageSelect_Status(), Progress.isBlackScreen));
        Progress.Set_EndStageNo("2_23");                // the morning after is not on the chart
        Assert.Equal("5_38", PPManager.GetString("string_FocusStoryNo"));
    }

    [Theory]
    [InlineData("10_2", "10_0", 2)]
    [InlineData("shuttle_7", "4.5_0", 7)]
    [InlineData("SS3", "SS0", 3)]
    [InlineData("gamecsv_archive1@a_3@s5", "0_0", 0)]
    public void AStageBelongsToAChapter(string stage, string chapter, int number) => Assert.Equal(new StageId(chapter, number), StageId.Of(stage));

    private static int Level(string stage) => Progress.GetStoryNormalStage_Json(stage)!.Release;

    private static string Taken(string stage) =>
        string.Join(' ', Progress.GetStoryNormalStage_Json(stage)!.NextStages.Where(next => next.Flag).Select(next => next.NextStageNo));

    private static bool IsDrawn(string stage, string from) =>
        Progress.GetStoryNormalStage_Json(stage)!.FromStages.Single(way => way.FromStageNo == from).LineColor;
}
