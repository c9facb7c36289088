using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Lists the scenes that have happened at a workplace. Each can be read like a stage, after which the player returns to its line.</summary>
public sealed class ArchiveObjController : TimeJobGameAbstract
{
    private const float FadeSeconds = 0.3f;
    private const float ScrollSeconds = 0.5f;

    private static readonly Vector2 Below = new(0f, -20f);

    // Set by the template
    public CellList ArchiveScroller = null!;
    public Group CanvasGroup_List = null!;
    public UIButton[] BtnS = [];
    public Color ChosenColor;
    public Color OtherColor;

    private List<TimeJobGame_ArchiveData> _scenes = [];
    private json_TimeJob_SpotData _record = new();

    private static JobSpot Shown { get => GlobalData.Archive_ShowJobSpot; set => GlobalData.Archive_ShowJobSpot = value; }

    private string Spot => SM_MiniGameEx.ToStringFromEnum(Shown);

    /// <summary>Whether the player's rank unlocks this workplace.</summary>
    private bool UnLockSpot => UserInfoManager.GetUserInfo.Lv >= Workplace.Of(Shown).UnlockRank;

    [FromContent]
    public void Btn_SelectSpot_Click(int spotIndex)
    {
        Shown = (JobSpot)spotIndex;
        ShowButtons(isAnimation: true);
        LoadData();
        CanvasGroup_List.FadeTo(1f, FadeSeconds, Ease.Linear).From(0f);
    }

    protected override void OnStart()
    {
        Node.Fade(0f, 1f, FadeSeconds, Ease.Linear);
        Node.ComeFrom(Below, FadeSeconds, Ease.Linear);
        bool isNew = Shown == JobSpot.none;
        if (isNew)
            Shown = JobSpot.dining;
        ShowButtons(isAnimation: false);
        LoadData();
        if (!isNew)
            ArchiveScroller.ScrollTo(GlobalData.Archive_SelectSpotIndex, ScrollSeconds, Ease.OutQuad);
        for (int i = 0; i < BtnS.Length; i++)
            BtnS[i].Node.Part("AttentionPoint").Active = Panel_TimeJob.HasNews(SM_MiniGameEx.Spots[i]);
    }

    private void ShowButtons(bool isAnimation)
    {
        for (int i = 0; i < BtnS.Length; i++)
        {
            bool isChosen = i == (int)Shown;
            BtnS[i].Interactable = !isChosen;
            BtnS[i].Node.Part<Text>("Name").Color = isChosen ? ChosenColor : OtherColor;
            Image fill = BtnS[i].Node.Part<Image>("Image");
            if (isChosen && isAnimation)
                fill.FillTo(1f, FadeSeconds);
            else
                fill.Fill = isChosen ? 1f : 0f;
        }
    }

    private void LoadData()
    {
        _record = SceneManager.LoadSpotSaveData(Shown);
        _scenes = SceneManager.CSV_ArchiveData[Spot];
        ArchiveScroller.Show(_scenes.Count, (cell, index) => cell.Get<ArchiveList_RowCellView>()!
            .SetData(index, Spot, _scenes[index].Name, _record.Archive.StatusAt(index), IsReleased(index), LoadArchiveScene));
        ArchiveScroller.JumpTo(0);
    }

    private bool IsReleased(int index) => UnLockSpot && _record.Lv >= _scenes[index].UnLockSpotLv;

    /// <summary>Opens a scene like a stage of the story. Afterwards the player returns to this line.</summary>
    private void LoadArchiveScene(int index)
    {
        GlobalData.Archive_SelectSpotIndex = index;
        if (_record.Archive.StatusAt(index) == StatusDigitString.None)
        {
            PlaySound("cancel");
            AppScene.instance?.ShowOverflowNotice(WhyNot(index));
            return;
        }
        PlaySound("ok");
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(Shown);
        record.Archive = record.Archive.WithStatus(index, 2);
        SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: false, sync: true);
        GlobalGameSetting.Current_Stage = string.Create(CultureInfo.InvariantCulture, $"gamecsv_archive@{Spot}@s{index + 1}");
        SceneLoadManager.Instance?.LoadScene(SceneName.StoryGame);
    }

    private string WhyNot(int index)
    {
        int level = _scenes[index].UnLockSpotLv;
        string key = IsReleased(index) ? "archive_NotDrop" : level == 1 ? "archive_NotDropUnLockSpot" : "archive_NotDropUnLock";
        return SceneManager.Words(key).Replace("%A", SceneManager.Words(Spot), StringComparison.Ordinal)
            .Replace("%B", level.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }
}
