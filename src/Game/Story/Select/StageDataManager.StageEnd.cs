using Game.Framework;
using Game.Home;

namespace Game.Story;

/// <summary>
/// What the end of a stage gives. The stage itself saves how it ended; all that follows from the stages that were read is worked out here, in the same
/// transaction, and again at each start, so that a save which lacks some of it gets it back.
/// </summary>
public sealed partial class StageDataManager
{
    private const string TrueRoute = "truerute";
    private const string TrueEnd = "trueend";
    private const string AnotherEnd = "anotherend";

    /// <summary>The extra chapter opens together with it.</summary>
    private const string ChapterWithExtra = "6_0";

    /// <summary>They lead on to the next chapter, though the true way is another.</summary>
    private static readonly string[] OtherLastStages = ["2_21", "4_23", "5_37"];

    private static readonly (string Tag, string Sheet)[] HomeSheets = [("home", "Zuv_Home_Character"), ("home", "Zuv_Home_Background")];

    /// <summary>What the last stage has opened. The chart still shows it locked, for the player is to see how the lock breaks.</summary>
    public List<string> NewChapters { get; } = [];

    /// <summary>The player has seen it open.</summary>
    public bool IsOpenOnChart(string chapter) => Get_ChapterRelease(chapter) && !NewChapters.Contains(chapter);

    /// <summary>How many keys a chapter takes, including everything beside the main way.</summary>
    public int KeysOf(string chapter) => SODB_StoryStatus.SODataBase
        .Count(stage => stage.StoryNo[0] == chapter[0] && GetStoryNormalStage_Json(stage.StoryNo) is { FreeStage: false });

    /// <summary>With this stage the player has ended a chapter.</summary>
    public bool IsChapterOver(string stage) => GetStatusOfStage(stage) == enumStageStatus.Clear
        && (OtherLastStages.Contains(stage) || SODB_StoryStatus.SODataBase.Find(row => row.StoryNo == stage) is { StoryType: TrueRoute or TrueEnd });

    /// <summary>Where the story goes on after a chapter: the next open stage that was not read. The extra chapter waits until the others are over.</summary>
    public string? StageAfter(string last)
    {
        int place = SODB_StoryStatus.SODataBase.FindIndex(stage => stage.StoryNo == last);
        return SODB_StoryStatus.SODataBase
            .Where((stage, index) => index > place || IsExtra(stage))
            .Where(stage => stage.StoryType is not ("end" or AnotherEnd))
            .Where(stage => GetStoryNormalStage_Json(stage.StoryNo)?.Release is StageReleaseLevel.New or StageReleaseLevel.Opened)
            .MinBy(IsExtra)?.StoryNo;

        static bool IsExtra(StoryStatus stage) => stage.StoryNo.StartsWith(ExtraStages, StringComparison.Ordinal);
    }

    /// <summary>Where the chart opens for whoever comes from elsewhere: he may have closed the game before it could lead him on from his last stage.</summary>
    public string OpeningStage(string focus) =>
        (IsChapterOver(focus) ? StageAfter(focus) : WaysTaken(focus).FirstOrDefault(next => GetStatusOfStage(next) != enumStageStatus.Clear)) ?? focus;

    /// <summary>Gives what the stages that were read have earned, as one. What is there already stays as it is.</summary>
    public void GiveEarned() => PPManager.TogetherForGood(() =>
    {
        foreach (StoryStatus stage in SODB_StoryStatus.SODataBase.Where(stage => GetStatusOfStage(stage.StoryNo) == enumStageStatus.Clear))
        {
            if (stage.StoryType is TrueEnd or AnotherEnd)
                PPManager.SetBool(stage.StoryType == TrueEnd ? PPKey.bool_TrueEnd : PPKey.bool_AnotherEnd, true, autoSync: true);
            else if (char.IsDigit(stage.StoryNo[0]) && IsChapterOver(stage.StoryNo))
                OpenChapter($"{stage.StoryNo[0] - '0' + 1}_0");
            if (!IsLineAnimFlag || stage.StoryNo != Fromm_StageNo)          // that way is drawn before the player's eyes
            {
                foreach (string next in WaysTaken(stage.StoryNo))
                    Set_LineColor(next, stage.StoryNo, true, sync: true);
            }
        }
        foreach (string lamp in json_StoryEndFlag.Names)
        {
            bool isAway = PPManager.GetString($"string_{lamp}") == "yes";
            if (!isAway && !PPManager.HasKey($"string_{lamp}") || isAway == GetEndFlagStatus(lamp))
                continue;
            SetEndFlag(lamp, isAway);
            EndFlagValue_Swap(lamp);
        }
        bool isPastLesson = GetStatusOfStage(Tutorial_StorySelect.FirstWithKey) == enumStageStatus.Clear;
        if (isPastLesson && PPManager.GetInt(PPKey.int_Tutorial_StorySelect) == Tutorial_StorySelect.ToChapter2)
            PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.BackHome, autoSync: true);    // else the lobby offers only the story, for ever
        SetTitleStillInfo();
        UnlockStillsOfStages();
        Update_HomeSetOpen();
    });

    /// <summary>Unlocks the people and places of the lobby that come with the stages that were read.</summary>
    public void Update_HomeSetOpen()
    {
        if (HomeSettingManager.Instance is not { } home || !HomeSheets.All(row => CachesText.AlwaysCachesText_IsExist(row.Tag, row.Sheet)))
            return;
        home.Init_Start();
        home.LoadHomeListData();
        home.UnlockOfStages(stage => stage.StartsWith("ss", StringComparison.Ordinal)
            ? GetStorySpecialStageRelease(stage) == 2
            : GetStatusOfStage(stage) == enumStageStatus.Clear);
    }

    private IEnumerable<string> WaysTaken(string stage) =>
        GetStoryNormalStage_Json(stage)?.NextStages.Where(next => next.Flag).Select(next => next.NextStageNo) ?? [];

    /// <summary>With it come the keys that it takes: nobody who reads on is stopped in the middle of it.</summary>
    private void OpenChapter(string chapter)
    {
        if (Get_ChapterRelease(chapter))
            return;
        if (chapter == ChapterWithExtra)
            Open(ExtraChapter);
        Open(chapter);
        StoryKeyManager.StoryKeyUpdate_Free(KeysOf(chapter), sync: true);

        void Open(string opened)
        {
            Set_ChapterRelease(opened, true);
            NewChapters.Add(opened);
        }
    }
}
