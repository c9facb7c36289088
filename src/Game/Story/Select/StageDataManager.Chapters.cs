using System.Globalization;
using Game.Backend;
using Game.Framework;

namespace Game.Story;

/// <summary>Chapters and special stories. Each has its digit in a saved text.</summary>
public sealed partial class StageDataManager
{
    private const string SampleStory = "SS99";
    private const string NoChapter = "0_0";
    private const int ShareRewards = 9;

    /// <summary>The stage that ends the true route of each chapter.</summary>
    private static readonly Dictionary<string, string> TrueLastStages = new(StringComparer.Ordinal)
    {
        ["1_0"] = "1_6", ["2_0"] = "2_20", ["3_0"] = "3_19", ["4_0"] = "4_43", [StageId.ExtraChapter] = "shuttle_13",
        ["5_0"] = "5_38", ["6_0"] = "6_18", ["7_0"] = "7_32", ["8_0"] = "8_25",
    };

    /// <summary>The chapters on the strip. The special stories are one of them.</summary>
    public static StoryChapterTitle[] StorySelect_NormalChapters =>
        [.. SODB_StoryChapterTitle.SODataBase.Where(row => row.StoryNo == StageId.SpecialStories || !IsSpecial(row) && row.StoryNo != NoChapter)];

    /// <summary>The special stories themselves.</summary>
    public static StoryChapterTitle[] StorySelect_SpecialChapters =>
        [.. SODB_StoryChapterTitle.SODataBase.Where(row => IsSpecial(row) && row.StoryNo != StageId.SpecialStories)];

    public bool Get_ChapterRelease(string chapter) => Digit(PPKey.string_StoryChapter, PPKey.string_StoryChapter_Extra, chapter) == '1';

    /// <summary>Opens a chapter with its first stage, or closes it. The first chapter always stays open.</summary>
    public void Set_ChapterRelease(string chapter, bool isOpen)
    {
        if (chapter == StageId.SpecialStories)
            return;
        string firstStage = StageId.FirstOf(chapter);
        if (isOpen && GetStatusOfStage(firstStage) == enumStageStatus.Lock)
            SetStoryNormalStageRelease(firstStage, StageReleaseLevel.New, sync: true);
        SetDigit(PPKey.string_StoryChapter, PPKey.string_StoryChapter_Extra, chapter, isOpen || chapter == "1_0");
    }

    /// <summary>Opens all chapters up to the last one with an open stage.</summary>
    public void CheckChapterRelease()
    {
        if (AWS_APIManager.GetUserID() == "")
            return;
        StoryStatus? last = SODB_StoryStatus.SODataBase.FindLast(stage =>
            !stage.Id.IsExtra && GetStoryNormalStage_Json(stage.StoryNo)?.Release >= StageReleaseLevel.New);
        if (last is null || Get_ChapterRelease(last.Id.Chapter))
            return;
        int open = last.Id.ChapterNumber;
        string chapters = PPManager.GetString(PPKey.string_StoryChapter);
        PPManager.SetString(PPKey.string_StoryChapter, new string('1', open) + string.Concat(chapters.Skip(open)), autoSync: true);
    }

    public enumStageStatus Get_ChapterLastStageStatus_True(string chapter) => GetStatusOfStage(TrueLastStages.GetValueOrDefault(chapter, ""));

    public bool Get_Bool_StageTrueRoute(string stage) => TrueLastStages.ContainsValue(stage);

    /// <summary>0 for a special story that is locked, 1 for an open one, 2 for one that was read to its end.</summary>
    public int GetStorySpecialStageRelease(string story) => PPManager.GetString(PPKey.string_SpecialStage)[PlaceOf(story)] - '0';

    public void SetStorySpecialStageRelease(string story, int value, bool sync)
    {
        if (story != SampleStory)
            Write(PPKey.string_SpecialStage, PlaceOf(story), value, sync);
    }

    public void Interruption_SpecialStory(string story)
    {
        if (story != SampleStory && GetStorySpecialStageRelease(story) != 2)
            SetStorySpecialStageRelease(story, 1, sync: true);
    }

    /// <summary>Whether the player has got the reward for sharing this chapter.</summary>
    public bool Get_SNS_ShareReward(string chapter) => Digit(PPKey.string_GetReward_SNS, PPKey.string_GetReward_SNS_Extra, chapter) == '1';

    public void Set_SNS_ShareReward(string chapter, bool isTaken) => SetDigit(PPKey.string_GetReward_SNS, PPKey.string_GetReward_SNS_Extra, chapter, isTaken);

    private static bool IsSpecial(StoryChapterTitle row) => row.StoryNo.Contains('S');

    private void Prefs_Init_StorySelect()
    {
        if (PPManager.GetString(PPKey.string_StoryChapter) == "")
        {
            PPManager.InitStringArray(PPKey.string_StoryChapter, "0", PPKey.MAX_DATA_CHAPTER, autoSync: true);
            Set_ChapterRelease("1_0", true);
        }
        Init(PPKey.string_SpecialStage, new string('0', PPKey.MAX_DATA_SPECIALSTAGE));
        Init(PPKey.string_StoryChapter_Extra, "0");
        Init(PPKey.string_FocusStoryNo, "1_1");
        Init(PPKey.string_GetReward_SNS, new string('0', ShareRewards));
        Init(PPKey.string_GetReward_SNS_Extra, "0");
    }

    private static void Init(string key, string value)
    {
        if (PPManager.GetString(key) == "")
            PPManager.SetString(key, value, autoSync: true);
    }

    /// <summary>'0' for the list of special stories, which has no digit.</summary>
    private static char Digit(string key, string extraKey, string chapter) => chapter switch
    {
        StageId.SpecialStories => '0',
        StageId.ExtraChapter => PPManager.GetString(extraKey).ElementAtOrDefault(0),
        _ => PPManager.GetString(key).ElementAtOrDefault(StageId.NumberOf(chapter) - 1),
    };

    private static void SetDigit(string key, string extraKey, string chapter, bool value)
    {
        if (chapter == StageId.ExtraChapter)
            Write(extraKey, 0, value ? 1 : 0, sync: true);
        else if (chapter != StageId.SpecialStories)
            Write(key, StageId.NumberOf(chapter) - 1, value ? 1 : 0, sync: true);
    }

    private static void Write(string key, int place, int digit, bool sync) =>
        PPManager.SetString(key, PPManager.GetString(key).PadRight(place, '0').ReplaceAt(place, 1, digit.ToString(CultureInfo.InvariantCulture)), autoSync: sync);

    /// <summary>Index of a special story: 2 for "SS3".</summary>
    private static int PlaceOf(string story) => StageId.Of(story).Number - 1;
}
