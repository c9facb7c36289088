using Game.Framework;
using Game.Home;

namespace Game.Story;

/// <summary>
/// What the player gets for finished stages. The stage itself only saves how it ended. Everything that follows from that is computed here, in the same
/// transaction, and again at each start, so that a save which lacks some of it is completed.
/// </summary>
public sealed partial class StageDataManager
{
    private const string TrueRoute = "truerute";
    private const string TrueEnd = "trueend";
    private const string AnotherEnd = "anotherend";

    /// <summary>The extra chapter opens together with this one.</summary>
    private const string ChapterWithExtra = "6_0";

    /// <summary>They also lead to the next chapter, although they are not on the true route.</summary>
    private static readonly string[] OtherLastStages = ["2_21", "4_23", "5_37"];

    private static readonly (string Tag, string Sheet)[] HomeSheets = [("home", "Zuv_Home_Character"), ("home", "Zuv_Home_Background")];

    /// <summary>Chapters that the last stage has opened. The chart still shows them locked, so that the player sees how the lock breaks.</summary>
    public List<string> NewChapters { get; } = [];

    /// <summary>It is open, and the player has seen that.</summary>
    public bool IsOpenOnChart(string chapter) => Get_ChapterRelease(chapter) && !NewChapters.Contains(chapter);

    /// <summary>Whether a chapter is over with this stage.</summary>
    public bool IsChapterOver(string stage) => GetStatusOfStage(stage) == enumStageStatus.Clear
        && (OtherLastStages.Contains(stage) || SODB_StoryStatus.SODataBase.Find(row => row.StoryNo == stage) is { StoryType: TrueRoute or TrueEnd });

    /// <summary>Where the story continues after a chapter: the next open stage that was not read. Those of the extra chapter come after all others.</summary>
    public string? StageAfter(string last)
    {
        int place = SODB_StoryStatus.SODataBase.FindIndex(stage => stage.StoryNo == last);
        return SODB_StoryStatus.SODataBase
            .Where((stage, index) => index > place || stage.Id.IsExtra)
            .Where(stage => stage.StoryType is not ("end" or AnotherEnd))
            .Where(stage => GetStoryNormalStage_Json(stage.StoryNo)?.Release is StageReleaseLevel.New or StageReleaseLevel.Opened)
            .MinBy(stage => stage.Id.IsExtra)?.StoryNo;
    }

    /// <summary>
    /// The stage on which the chart opens if the player comes from elsewhere. He may have closed the game before it could lead him on from his last stage.
    /// </summary>
    public string OpeningStage(string focus) =>
        (IsChapterOver(focus) ? StageAfter(focus) : WaysTaken(focus).FirstOrDefault(next => GetStatusOfStage(next) != enumStageStatus.Clear)) ?? focus;

    /// <summary>Gives the player everything that he has earned by finished stages, in one transaction. What he has already is not changed.</summary>
    public void GiveEarned() => PPManager.TogetherForGood(() =>
    {
        foreach (StoryStatus stage in SODB_StoryStatus.SODataBase.Where(stage => GetStatusOfStage(stage.StoryNo) == enumStageStatus.Clear))
        {
            if (stage.StoryType is TrueEnd or AnotherEnd)
                PPManager.SetBool(stage.StoryType == TrueEnd ? PPKey.bool_TrueEnd : PPKey.bool_AnotherEnd, true, autoSync: true);
            else if (!stage.Id.IsExtra && IsChapterOver(stage.StoryNo))
                OpenChapter($"{stage.Id.ChapterNumber + 1}_0");
            if (!IsLineAnimFlag || stage.StoryNo != Fromm_StageNo)          // the chart will animate that way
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

    /// <summary>Unlocks the people and places of the lobby that belong to finished stages.</summary>
    public void Update_HomeSetOpen()
    {
        if (HomeSettingManager.Instance is not { } home || !HomeSheets.All(row => CachesText.AlwaysCachesText_IsExist(row.Tag, row.Sheet)))
            return;
        home.Init_Start();
        home.LoadHomeListData();
        home.UnlockOfStages(stage => StageId.Of(stage).IsSpecial
            ? GetStorySpecialStageRelease(stage) == 2
            : GetStatusOfStage(stage) == enumStageStatus.Clear);
    }

    private IEnumerable<string> WaysTaken(string stage) =>
        GetStoryNormalStage_Json(stage)?.NextStages.Where(next => next.Flag).Select(next => next.NextStageNo) ?? [];

    private void OpenChapter(string chapter)
    {
        if (Get_ChapterRelease(chapter))
            return;
        if (chapter == ChapterWithExtra)
            Open(StageId.ExtraChapter);
        Open(chapter);

        void Open(string opened)
        {
            Set_ChapterRelease(opened, true);
            NewChapters.Add(opened);
        }
    }
}
