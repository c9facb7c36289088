using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>A stage on the chart: paper if it can be read, dark while it is locked, with its marks and the ways that lead to it.</summary>
public sealed partial class StoryCellView : StorySelectBase
{
    private static readonly Color OnPaper = GlobalColor.Shadow;
    private static readonly Color OnNight = new(0xA9 / 255f, 0xAE / 255f, 0xC4 / 255f);

    /// <summary>Stages that get a hint once another one was lost.</summary>
    private static readonly (string Stage, string LostBefore)[] HintsAfterLoss = [("3_17", "3_16"), ("8_21", "8_20"), ("8_22", "8_21")];

    // Set by the template
    public UIButton btnMain = null!;
    public UIButton btnHelp = null!;
    public Text txTitle = null!;
    public Node goStageClear = null!;
    public Node goStageLock = null!;
    public Node goStageHelp = null!;
    public Node goStageNew = null!;
    public Node goStageLockLv = null!;
    public Node goStageToCome = null!;
    public Text txLockLv = null!;
    public Image goImage_lvlock_shadow = null!;
    public Image goStoryTypePanel = null!;
    public Image goStageNow = null!;
    public Image Room = null!;
    public Image Raft = null!;
    public Node goLines = null!;

    public StoryStatus this_StoryStatus { get; private set; } = null!;

    /// <summary>The cells that lead here; empty for a chapter's first stage.</summary>
    public List<StoryCellView> FromDataList { get; } = [];

    internal ChartPosition Position => ChartPosition.Of(this_StoryStatus);

    private string Stage => this_StoryStatus.StoryNo;

    private string Title => this_StoryStatus.StoryTitle.BreakLineReplacement();

    private StoryNormalStage_Json Record => Progress.GetStoryNormalStage_Json(Stage) ?? new StoryNormalStage_Json();

    private bool IsEnding => this_StoryStatus.StoryType is "end" or "anotherend" or "trueend";

    public void SetCell(StoryStatus stage)
    {
        this_StoryStatus = stage;
        Node.Name = stage.StoryNo;
        ResetCell();
        btnMain.SetListener(() => SM_StorySelect.OnClickStageCell(stage.StoryNo, isGoToCell: true, isAnimation: true));
        btnHelp.SetListener(() => SM_StorySelect.OnClickShowHint(stage));
        btnHelp.Get<Image>()!.Sprite = stage.StoryNo == SM_StorySelect.FourLamps ? SM_StorySelect.AtlasOf("stageselect_btn_osotohint") : SM_StorySelect.CommonAtlasOf("common_circlebtn_hint");
        FromDataList.Clear();
        if (stage.StoryNo.Split('_')[^1] != "1")
            FromDataList.AddRange(stage.FromStages.Select(from => Node.Parent!.Find(from)?.Get<StoryCellView>()).OfType<StoryCellView>());
        Update_CellRelease();
        Update_CellStatus();
        SetStoryTypePanel();
        Room.Sprite = SM_StorySelect.AtlasOf($"room_{stage.Room}");
        Node.AnchoredPosition = Position.Center;
        SetLine();
    }

    /// <summary>Resets the cell to that of a locked stage.</summary>
    public void ResetCell()
    {
        txTitle.Value = GlobalText.stNotOpenTextA;
        txTitle.Color = OnNight;
        foreach (Node mark in (Node[])[goStageClear, goStageHelp, goStageNew, goStageLockLv, goStageToCome])
            mark.Active = false;
        goStageLock.Active = true;
        goStageNow.Alpha = 0f;
    }

    public void Update_CellRelease()
    {
        StoryNormalStage_Json record = Record;
        int level = UnlockRule.LevelOf(this_StoryStatus, record, [.. FromDataList.Select(from => from.Record)]);
        if (level != record.Release)
            Progress.SetStoryNormalStageRelease(Stage, level, sync: false);
    }

    public void Update_CellStatus()
    {
        int level = Record.Release;
        if (level == StageReleaseLevel.Locked && HintsAfterLoss.Any(row => row.Stage == Stage && Progress.Get_GameOverFlag(row.LostBefore)))
            level = StageReleaseLevel.LockedWithHint;
        bool isOpen = level >= StageReleaseLevel.New;
        bool isToCome = isOpen && !StageBundles.IsWritten(Stage);
        goStageLock.Active = level is StageReleaseLevel.Locked or StageReleaseLevel.LockedWithHint;
        goStageLockLv.Active = level == StageReleaseLevel.NeedsRank;
        goStageLockLv.GetOrAdd<Group>().Alpha = 1f;
        txLockLv.Value = this_StoryStatus.MissionLv;
        goStageToCome.Active = isToCome;
        if (isOpen)
            ShowTitle(isToCome ? OnNight : OnPaper);
        goStageHelp.Active = this_StoryStatus.StoryHint != "" && level >= StageReleaseLevel.LockedWithHint
            && (Stage != SM_StorySelect.FourLamps || PPManager.GetBool(PPKey.bool_TrueEnd));
        goStageNew.Active = level == StageReleaseLevel.New && !isToCome;
        goStageClear.Active = level == StageReleaseLevel.Cleared;
        goStageNow.Alpha = isOpen && PPManager.GetString(PPKey.string_FocusStoryNo) == Stage ? 1f : 0f;
    }

    public void SetStoryTypePanel()
    {
        string type = this_StoryStatus.StoryType;
        bool isPlain = type is "" or "side";
        goStoryTypePanel.Node.Active = !isPlain;
        if (!isPlain)
            goStoryTypePanel.Sprite = SM_StorySelect.AtlasOf($"stageselect_masu_{type}");
        btnMain.Get<Image>()!.Sprite = SM_StorySelect.AtlasOf(isPlain ? "stageselect_masu_normal" : $"stageselect_masu_{type}_base");
    }

    /// <summary>Unlocks a stage whose rank the player has reached: the lantern disappears, and the stage is offered.</summary>
    public void LVUnLockingAnime()
    {
        IDisposable taps = Taps.Block(this);
        goImage_lvlock_shadow.Alpha = 0.5f;
        Sequence sequence = new(Node);
        sequence.Interval(0.5f)
            .Callback(() =>
            {
                AudioExtentions.Play("ui/unlock1");
                ShowTitle(OnPaper);
            })
            .Append(goStageLockLv.ScaleTo(1.2f, 1f))
            .Join(goStageLockLv.FadeTo(0f, 1f))
            .Join(goImage_lvlock_shadow.Node.ScaleTo(1.4f, 1f))
            .Join(goImage_lvlock_shadow.FadeTo(0f, 1f))
            .OnDone(() =>
            {
                taps.Dispose();
                goStageLockLv.Scale = goImage_lvlock_shadow.Node.Scale = System.Numerics.Vector2.One;
                Progress.SetStoryNormalStageRelease(Stage, StageReleaseLevel.New, sync: true);
                SM_StorySelect.UpdateDisplayingStageCells();
                SM_StorySelect.OnClickStageCell(Stage, isGoToCell: true, isAnimation: true);
            });
    }

    /// <summary>The stage in focus has the ship under it, all others a raft.</summary>
    protected override void OnLateUpdate(float delta) => Raft.Alpha = 1f - goStageNow.Alpha;

    private void ShowTitle(Color color)
    {
        txTitle.Value = Title;
        txTitle.Color = color;
    }
}
