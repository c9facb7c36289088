using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

public enum enumClosetMode
{
    None = 0,
    Skin = 1,
    Background = 2,
}

/// <summary>The wardrobe with 小滿's outfits, and the rooms that are folded in it. A tap shows an item in full; the red button puts it on.</summary>
public sealed class Closet_ScrollerController : ExtendedBehaviour<SM_MiniGame>
{
    /// <summary>Everything that differs between outfits and rooms.</summary>
    private static readonly Dictionary<enumClosetMode, (string Sheet, string SaveKey, int Across)> Kinds = new()
    {
        [enumClosetMode.Skin] = ("TapJobGame_SkinData", PPKey.string_Minigame_SkinData, 3),
        [enumClosetMode.Background] = ("TapJobGame_RoomData", PPKey.string_Minigame_RoomData, 2),
    };

    // Set by the template
    public SpineTapJob_Closet spineTapJob_Closet = null!;
    public Image img_SelectBgView = null!;
    public CellList myScroller = null!;
    public Text Text_Title = null!;
    public Text Text_DetailInfo = null!;
    public Image img_DetailInfoIcon = null!;
    public Node goMainUI = null!;
    public UIButton uib_submit = null!;
    public Text Text_Submit = null!;

    private List<ClosetCSVData> _rows = [];
    private DateTime _now;
    private string _picked = "";

    public enumClosetMode ClosetMode { get; private set; } = enumClosetMode.Skin;

    /// <summary>Called when the player has chosen an outfit.</summary>
    public Action? SubmitSkinAction { get; set; }

    public Action? SubmitBackgroundAction { get; set; }

    /// <summary>The id of the outfit she wears, or of the room she lives in.</summary>
    private string InUse => ClosetMode == enumClosetMode.Skin ? TapJobGame_MainManager.SelectSkinID : TapJobGame_MainManager.SelectRoomID;

    [FromContent]
    public void OnToggleChange_skin(bool isOn) => Turn(isOn, enumClosetMode.Skin);

    [FromContent]
    public void OnToggleChange_bg(bool isOn) => Turn(isOn, enumClosetMode.Background);

    [FromContent]
    public void Btn_Submit_Click()
    {
        string id = _picked;
        if (id == "")
            return;
        if (ClosetMode == enumClosetMode.Background && CabinRoom.Of(id).MusicBundle is { } music)
            Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() => Submit(id), [music]);
        else
            Submit(id);
    }

    protected override void OnStart()
    {
        goMainUI.Active = false;
        myScroller.SizeOf = _ => ClosetMode == enumClosetMode.Skin ? 400f : 300f;
        myScroller.PatternOf = _ => (int)ClosetMode - 1;
        Run(Open());
    }

    private IEnumerator Open()
    {
        yield return Waits.Until(() => TrustedNow.Value is not null);
        _now = TrustedNow.Value!.Value;
        LoadData();
        goMainUI.Active = true;
    }

    private void Turn(bool isOn, enumClosetMode mode)
    {
        if (!isOn || ClosetMode == mode)
            return;
        ClosetMode = mode;
        PlaySound("tab");
        LoadData();
    }

    private void LoadData()
    {
        (string sheet, string saveKey, int across) = Kinds[ClosetMode];
        _rows = SM_MiniGame.LoadClosetData(_now, sheet, out int rowCount);
        SceneManager.UpDateClosetSaveData(saveKey, rowCount);
        _picked = "";
        Text_Submit.Value = SceneManager.CSV_UI[$"Closet_Submit_{ClosetMode}"];
        bool isSkin = ClosetMode == enumClosetMode.Skin;
        spineTapJob_Closet.EnableObjectt(isSkin);
        spineTapJob_Closet.Node.Active = isSkin;
        img_SelectBgView.Node.Parent!.Active = !isSkin;
        RefreshviewAction(InUse);
        myScroller.Across = across;
        myScroller.Show(_rows.Count, Fill);
        myScroller.JumpTo(0);
    }

    private void Fill(Node cell, int index)
    {
        ClosetCSVData row = _rows[index];
        Closet_RowCellView view = cell.Get<Closet_RowCellView>()!;
        view.SetData(row, ClosetMode == enumClosetMode.Skin ? SM_MiniGame.SkinPicture(row.ID) : SM_MiniGame.RoomPicture(row.ID), () => Tap(view, row));
        Refresh(view, isAnimated: false);
    }

    private void Refresh(Closet_RowCellView view, bool isAnimated) => view.RefreshView(view.ID == InUse, view.ID == _picked, isAnimated);

    private void RefreshAll()
    {
        for (int i = 0; i < _rows.Count; i++)
        {
            if (myScroller.CellOf(i)?.Get<Closet_RowCellView>() is { } view)
                Refresh(view, isAnimated: true);
        }
    }

    /// <summary>Selects an item; a second tap deselects it.</summary>
    private void Tap(Closet_RowCellView view, ClosetCSVData row)
    {
        if (!view.isRelease)
        {
            PlaySound("cancel");
            ReleaseConditionsAction(row);
            return;
        }
        PlaySound("button");
        _picked = row.ID == InUse || row.ID == _picked ? "" : row.ID;
        RefreshviewAction(_picked == "" ? InUse : _picked);
        RefreshAll();
    }

    /// <summary>Shows the item in full, with its text.</summary>
    private void RefreshviewAction(string id)
    {
        uib_submit.GreyedOut(_picked == "");
        if (_rows.Find(row => row.ID == id) is not { } row)
            return;
        if (ClosetMode == enumClosetMode.Skin)
            spineTapJob_Closet.Move_PlayFront(row.ID.Replace(MiniGameEx.Skin, "", StringComparison.Ordinal));
        else
            img_SelectBgView.Sprite = SM_MiniGame.RoomPicture(row.ID);
        Text_Title.Value = row.Title;
        Text_DetailInfo.Value = row.DetailInfo.BreakLineReplacement();
        img_DetailInfoIcon.Sprite = Assets.Sprite($"cleaning/works_closet_wipe_{row.Icon}");
    }

    /// <summary>Shows how the item is unlocked.</summary>
    private void ReleaseConditionsAction(ClosetCSVData row)
    {
        string[] condition = row.ReleaseConditions.Split('=');
        Dictionary<string, string> words = SceneManager.CSV_UI;
        string text = words.GetValueOrDefault($"Closet_ReleaseConditions_{row.ID}") ?? words.GetValueOrDefault($"Closet_ReleaseConditions_{condition[0]}", "");
        AppScene.instance?.ShowOverflowNotice(text.Replace("%A", condition[^1], StringComparison.Ordinal).BreakLineReplacement());
    }

    /// <summary>
    /// Puts the selection in use. A room waits for its music; meanwhile the player may have switched to the outfits, or selected something else.
    /// </summary>
    private void Submit(string id)
    {
        bool isSkin = id.StartsWith(MiniGameEx.Skin, StringComparison.Ordinal);
        if (isSkin)
            TapJobGame_MainManager.SelectSkinID = id;
        else
            TapJobGame_MainManager.SelectRoomID = id;
        PPManager.Together(() =>
        {
            (isSkin ? SubmitSkinAction : SubmitBackgroundAction)?.Invoke();
            MissionManager.AddMissionCount(isSkin ? enumMissionPlace.Costume : enumMissionPlace.Background, 1, sync: true);
        });
        if (_picked == id)
        {
            _picked = "";
            uib_submit.GreyedOut(true);
        }
        RefreshAll();
    }
}
