using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Her bag: one item can be taken in the hand, two can be combined.</summary>
public sealed partial class PopupItemsController : ExtendedBehaviour<SM_StoryGame>
{
    private const float SlideSeconds = 0.25f;
    private const float SlideWay = 600f;
    private const string InHand = "BtnEf_on_soubi";

    // Set by the template
    public Node Parrent = null!;
    public Node frame_soubi = null!;
    public Node frame_gousei = null!;
    public EvidenceGrid SoubiItemsGrid = null!;
    public Toggle SoubiToggle = null!;
    public Toggle GouseiToggle = null!;
    public UIButton ButtonMain = null!;
    public UIButton ButtonKumiawase = null!;
    public Node TextInfo = null!;

    private Tween? _slide;

    /// <summary>The cell of the item in her hand. Each cell has the name of its item.</summary>
    private Node? _inHand;

    public enum enumTabMode
    {
        /// <summary>Taking an item in the hand.</summary>
        soubi = 0,

        /// <summary>Combining two items.</summary>
        gousei = 1,
    }

    public enumTabMode emSelectTabMode { get; private set; }

    /// <summary>Called when the player has closed the bag.</summary>
    public Action? OnPopupClose { get; set; }

    /// <summary>Called when a talk begins: the bag has to be hidden until it is over.</summary>
    public Action? OnPopupHide { get; set; }

    /// <summary>Called with the picture of the item in her hand; null if it is empty.</summary>
    public Action<Sprite?>? OnChangedItem { get; set; }

    private GameItemsController Items => SceneManager.ItemsController;

    private NodeList Cells => SoubiItemsGrid.List.Content!.Children;

    public void RefreshItemView()
    {
        _inHand = null;
        Array.Clear(_slots);
        List<GameItemData> items = Items.ListCurrentItems;
        SoubiItemsGrid.Show(items.Count, (cell, index) =>
        {
            string id = items[index].ItemID;
            EvidenceGrid.Fill(cell, id, "img_item", ItemLook.Picture(id), () => TapCell(cell));
            if (items[index] == Items.SelectingItem)
                _inHand = cell;
        });
        ShowInHand();
        ShowSlots();
    }

    public void ButtonBackClicked()
    {
        PlaySound("cancel");
        _slide?.PlayBackwards();
        OnPopupClose?.Invoke();
    }

    /// <summary>The large button: puts the item in her hand back, or combines two.</summary>
    public void ButtonCombineClicked()
    {
        if (emSelectTabMode == enumTabMode.gousei)
        {
            PlaySound("ok");
            Combine();
        }
        else if (_inHand is { } held)
        {
            PlaySound("close");
            TapCell(held);
        }
    }

    protected override void OnStart()
    {
        _slide = Parrent.ComeFrom(new Vector2(SlideWay, 0f), SlideSeconds).Keep();
        SoubiToggle.Changed += isOn => Turn(isOn, enumTabMode.soubi);
        GouseiToggle.Changed += isOn => Turn(isOn, enumTabMode.gousei);
        ButtonMain.Clicked += ButtonCombineClicked;
        ButtonKumiawase.Clicked += ButtonCombineClicked;
        Parrent.Part<Button>("btn_back").Clicked += ButtonBackClicked;
        TextInfo.SetText(SceneManager.Get_UIText("gousei_info"));
        ShowTab();
        RefreshItemView();
    }

    protected override void OnEnabled()
    {
        if (_slide is not null)                         // after a talk, which may have given an item
            RefreshItemView();
    }

    private void Turn(bool isOn, enumTabMode tab)
    {
        if (!isOn)
            return;
        PlaySound("tab");
        emSelectTabMode = tab;
        ClearSlots();
        ShowTab();
        ShowInHand();
    }

    private void ShowTab()
    {
        bool isCombining = emSelectTabMode == enumTabMode.gousei;
        frame_soubi.Active = !isCombining;
        frame_gousei.Active = isCombining;
        (isCombining ? frame_gousei : frame_soubi).Fade(0f, 1f, SlideSeconds);
        ButtonMain.Node.Active = !isCombining;
        ButtonKumiawase.Node.Active = isCombining;
        TextInfo.Active = isCombining;
    }

    private void TapCell(Node cell)
    {
        if (emSelectTabMode == enumTabMode.gousei)
        {
            PutIntoSlot(cell);
            return;
        }
        _inHand = _inHand == cell ? null : cell;
        OnChangedItem?.Invoke(_inHand is null ? null : ItemLook.Picture(cell.Name));
        Items.SelectingItem = null;
        if (_inHand is not null)
            Items.SetSelectingItem(cell.Name);
        ShowInHand();
    }

    private void ShowInHand()
    {
        foreach (Node cell in Cells)
            cell.SetActive(InHand, cell == _inHand && emSelectTabMode == enumTabMode.soubi);
        Image picture = frame_soubi.Part<Image>("frame_1/img_item");
        UIButton zoom = frame_soubi.Part<UIButton>("btn_zoom");
        UIButton reverse = frame_soubi.Part<UIButton>("btn_reverse");
        string? held = _inHand?.Name;
        ButtonMain.GreyedOut(held is null);
        frame_soubi.SetActive("frame_1/Empty", held is null);
        frame_soubi.Part("frame_1/text_itemname").SetText(held is null ? SceneManager.Get_UIText("soubi_nothing") : Items.GetItemInfo(held)?.ItemName ?? "");
        if (held is not null)
            ItemLook.SetItemZoomAndReverseSetting(SceneManager, held, picture, zoom, reverse);
        else
            picture.Node.Active = zoom.Node.Active = reverse.Node.Active = false;
    }
}
