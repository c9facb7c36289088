using Game.Framework;
using Game.Gallery;

namespace Game.Story;

/// <summary>The player's progress in the story. All of it is saved. This class also decides what a finished stage changes for those that follow.</summary>
public sealed partial class StageDataManager : GalleryDataManager
{
    private const string GameOverFlag = "string_GameOverFlag";

    private static readonly Singleton<StageDataManager> One = new();

    private static readonly PerWorld<SODB_StoryStatus> Stages =
        new(() => TableAsset.Load<SODB_StoryStatus>("SODB_StorySelect_StoryStatus") ?? new SODB_StoryStatus());

    private static readonly PerWorld<SODB_StoryChapterTitle> Chapters =
        new(() => TableAsset.Load<SODB_StoryChapterTitle>("SODB_StorySelect_ChapterTitle") ?? new SODB_StoryChapterTitle());

    private StageSelect_Status _entry;

    /// <summary>Where the player was before he opened the chart.</summary>
    public enum StageSelect_Status
    {
        From_Home = 0,
        From_Game_Interruption = 1,
        From_Game_End = 2,
    }

    public static StageDataManager? Instance => One.Instance;

    public static SODB_StoryStatus SODB_StoryStatus => Stages.Value;

    public static SODB_StoryChapterTitle SODB_StoryChapterTitle => Chapters.Value;

    /// <summary>When the chart opens, it animates a new way: from <see cref="Fromm_StageNo"/> to <see cref="Destination_StoryNo"/>.</summary>
    public bool IsLineAnimFlag { get; set; }

    public string Destination_StoryNo { get; set; } = "";

    public string Fromm_StageNo { get; set; } = "";

    /// <summary>The chart fades in from black.</summary>
    public bool isBlackScreen { get; set; }

    private static json_StoryEndFlag EndFlags => PPManager.GetJson<json_StoryEndFlag>(PPKey.json_StoryEndFlag, isCreateNewInstance: true)!;

    /// <summary>Adds everything that is missing in the save, and changes nothing else, so it can be called at any time.</summary>
    public void Init_Start()
    {
        Prefs_Init_Gallery();
        InitLoad_GalleryData();
        Init_CreateStageJson(sync: false);
        Prefs_Init_StorySelect();
        if (!PPManager.HasKey(PPKey.json_StoryEndFlag))
            PPManager.SetJson(PPKey.json_StoryEndFlag, new json_StoryEndFlag(), autoSync: true);
        CheckChapterRelease();
        LoadGalleryListData();
        GiveEarned();
    }

    /// <summary>Null if the stage is not on the chart.</summary>
    public StoryNormalStage_Json? GetStoryNormalStage_Json(string stage) => PPManager.GetJson<StoryNormalStage_Json>(PPKey.json_StoryNormalStage(stage));

    public enumStageStatus GetStatusOfStage(string stage) => GetStoryNormalStage_Json(stage)?.Status ?? enumStageStatus.Lock;

    /// <summary>Sets the level of a stage to one of <see cref="StageReleaseLevel"/>.</summary>
    public void SetStoryNormalStageRelease(string stage, int level, bool sync)
    {
        if (level is < StageReleaseLevel.Locked or > StageReleaseLevel.Cleared)
        {
            Log.Error(new ArgumentOutOfRangeException(nameof(level), level, "There is no such level."), $"Stage {stage}");
            return;
        }
        if (GetStoryNormalStage_Json(stage) is not { } record)
            return;
        if (level is StageReleaseLevel.NeedsRank or StageReleaseLevel.LockedWithHint)
            sync = record.Release != level;             // the chart sets these again each time it opens
        record.Release = level;
        Save(stage, record, sync);
        if (TitleUnLockStageNo.ContainsKey(stage))
            SetTitleStillInfo();
    }

    /// <summary>
    /// Marks a stage as finished, and the way to <paramref name="nextStage"/> as taken; only the text before '@' counts, and null means the first way. The line
    /// is drawn at once, or by the chart when it opens. With <paramref name="debug"/> the stage is not finished, and no way is taken any more.
    /// </summary>
    public void SetFlag_StageClear(string stage, string? nextStage, bool lineAnimation, bool debug, bool sync) => PPManager.Together(() =>
    {
        if (!debug)
            SetStoryNormalStageRelease(stage, StageReleaseLevel.Cleared, sync: true);
        if (GetStoryNormalStage_Json(stage) is not { NextStages: [var first, ..] } record)
            return;
        string chosen = nextStage?.Split('@')[0] ?? first.NextStageNo;
        foreach (StoryNormalStage_Json.NextStage next in record.NextStages)
        {
            next.Flag = next.NextStageNo == chosen && (lineAnimation || !debug);
            if (next.NextStageNo != chosen)
                continue;
            if (!lineAnimation)
            {
                Set_LineColor(chosen, stage, !debug, sync: true);
                continue;
            }
            IsLineAnimFlag = true;
            Set_Temporarily_LineColor(chosen, stage);
        }
        Save(stage, record, sync);
    });

    /// <summary>Sets whether the way from one stage to another is drawn as taken.</summary>
    public void Set_LineColor(string stage, string fromStage, bool value, bool sync)
    {
        if (GetStoryNormalStage_Json(stage) is not { } record)
            return;
        foreach (StoryNormalStage_Json.FromStage from in record.FromStages.Where(from => from.FromStageNo == fromStage))
            from.LineColor = value;
        Save(stage, record, sync);
    }

    public void Set_Temporarily_LineColor(string destination, string fromStage)
    {
        Destination_StoryNo = destination;
        Fromm_StageNo = fromStage;
    }

    /// <summary>Called when the player has finished this stage. The chart will open there.</summary>
    public void Set_EndStageNo(string stage)
    {
        _entry = StageSelect_Status.From_Game_End;
        SetFocus(stage);
        if (stage is "5_37" or "5_38" && !Get_ChapterRelease("6_0"))
            isBlackScreen = true;
    }

    /// <summary>Called when the player has left in the middle of this stage. The chart will open there.</summary>
    public void Set_InterruptionStageNo(string stage)
    {
        _entry = StageSelect_Status.From_Game_Interruption;
        SetFocus(stage);
    }

    public void Set_StageSelect_Status_HOME() => _entry = StageSelect_Status.From_Home;

    public StageSelect_Status Get_StageSelect_Status() => _entry;

    /// <summary>Remembers that the player has lost this stage once.</summary>
    public void Set_GameOverFlag(string stage) => PPManager.SetBool(GameOverFlag + stage, true, autoSync: true);

    public bool Get_GameOverFlag(string stage) => PPManager.GetBool(GameOverFlag + stage);

    /// <summary>Saves how a stage has ended. This takes effect with the next <see cref="EndFlagValue_Swap"/>.</summary>
    public void SetEndFlag(string flagName, bool value) => ChangeEndFlag(flagName, flag => $"{flag[0]}-{(value ? '1' : '0')}");

    public void EndFlagValue_Swap(string flagName) => ChangeEndFlag(flagName, flag => $"{flag[^1]}-9");

    public bool GetEndFlagStatus(string flagName) => EndFlags[flagName][0] != '0';

    /// <summary>Whether somebody has asked her to turn her lamp away. The first one does so in 4_43.</summary>
    public bool KnowsOfTurnedLamps => GetStatusOfStage("4_43") == enumStageStatus.Clear || GetEndFlagStatus(json_StoryEndFlag.Names[0]);

    /// <summary>Resets all stages to those of a new player.</summary>
    public void ResetStageJson()
    {
        Reset(_ => true);
        ResetTitleStillInfo();
        SetTitleStillInfo();
    }

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        PPManager.Replaced += ReLoad_GalleryData;
        Belongings.Add(new BelongingKind(Reward, 1)
        {
            Held = _ => 0,
            Give = (_, number, _, _) =>
            {
                UnlockGalleryStill(enumAlbumMode.ModeMoveStill, $"still_other_{number}");
                SetStatusOfStill(enumAlbumMode.ModeMoveStill, sync: true);
            },
        });
    }

    protected override void OnStart()
    {
        Init_Start();
        foreach ((string tag, string sheet) in HomeSheets)
            TextLoader.AlwaysCaches(tag, sheet);
    }

    /// <summary>The stage after a lost one is not on the chart, which then opens where the player was before.</summary>
    private static void SetFocus(string stage)
    {
        if (SODB_StoryStatus.SODataBase.Exists(row => row.StoryNo == stage) || SODB_StoryChapterTitle.SelectData(stage) is not null)
            PPManager.SetString(PPKey.string_FocusStoryNo, stage, autoSync: true);
    }

    private static void Init_CreateStageJson(bool sync)
    {
        foreach (StoryStatus stage in SODB_StoryStatus.SODataBase.Where(stage => !PPManager.HasKey(PPKey.json_StoryNormalStage(stage.StoryNo))))
            Save(stage.StoryNo, StoryNormalStage_Json.Create(stage, SODB_StoryStatus.SODataBase), sync);
    }

    private static void Reset(Func<string, bool> isMeant)
    {
        foreach (StoryStatus stage in SODB_StoryStatus.SODataBase.Where(stage => isMeant(stage.StoryNo)))
            Save(stage.StoryNo, StoryNormalStage_Json.Create(stage, SODB_StoryStatus.SODataBase), sync: true);
    }

    private static void Save(string stage, StoryNormalStage_Json record, bool sync) =>
        PPManager.SetJson(PPKey.json_StoryNormalStage(stage), record, autoSync: sync);

    private static void ChangeEndFlag(string name, Func<string, string> change)
    {
        json_StoryEndFlag flags = EndFlags;
        flags[name] = change(flags[name]);
        PPManager.SetJson(PPKey.json_StoryEndFlag, flags, autoSync: true);
    }
}
