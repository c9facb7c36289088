using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Gacha;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The popups of the present box, and how presents are displayed in them.</summary>
public sealed partial class PresentBoxManager
{
    private const float RowHeight = 232f;

    /// <summary>The open box.</summary>
    public PopUp_PresentBox? List_PopUp_PresentBox { get; private set; }

    /// <summary>Called when the box was closed, so that the lobby can update its mark.</summary>
    public Action? Closed { get; set; }

    /// <summary>Opens the box, or reloads it.</summary>
    public void ShowPresentBox()
    {
        if (List_PopUp_PresentBox.Exists())
        {
            List_PopUp_PresentBox.SetupPresentList();
            return;
        }
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GetUIText("Presentbox_Popup_Header"), TemplateOf("PopUp_PresentBox"), GlobalText.Text_btn_close,
            GetUIText("Presentbox_Btn_GetAll"), (button, isEnabled) =>
            {
                if (button == PopupCallback.ButtonClose)
                    GC_PopupController.PopupClose(isAll: true, () => Closed?.Invoke());
                else if (isEnabled)
                    AllGet();
            }, PopupCloseMode.Manual);
        MakeRoom(window);
        window.SetBtn_Sound(PopupBtnIndex.Btn1, "button");
        ListType = EnumListType.PresentList;
        List_PopUp_PresentBox = window.TemplateObject!.Get<PopUp_PresentBox>()!;
        List_PopUp_PresentBox.Open(this, window);
    }

    public string GetItemName(Present present)
    {
        switch (present.Type)
        {
            case enumPresentType.AppItem:
                return AppItemMnager.AppItemData.SODataBase.Find(item => item.ItemID == present.ItemID)?.ItemName ?? "";
            case enumPresentType.Store_ExChange_Item:
                return Shop.PurchaseManager.Instance?.GetExchangeItemWithID(present.ItemID)?.Title ?? "";
            case enumPresentType.GachaPiece when present.ItemID.Split('_') is [var card, var number, ..]:
                return TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData").Find(row => row.ID == $"{card}_{number}") is { } piece
                    ? piece.Detail + GetUIText("Presentbox_Popup_GachaPiece") : "";
            default:
                return "";
        }
    }

    /// <summary>"300枚"</summary>
    public static string GetCountAndUnit(Present present) => present.Count == 0 ? "" : $"{present.Count}{MissionManager.GetUnit(present.ItemID)}";

    public static void SetItemImage(Image image, string itemId)
    {
        string name = itemId.Contains(AppItemKey.appitem_adskip, StringComparison.Ordinal) ? "appitem_skipticket" : itemId;
        image.Sprite = Assets.FindSprite($"Atlas_UI/{name}") ?? Assets.Sprite("Atlas_UI/common_icon_other");
    }

    /// <summary>Switches from the presents that were just taken to the whole history.</summary>
    internal void ShowHistoryFromBulkGet()
    {
        ListType = EnumListType.HistoryList;
        GC_PopupController.PopupClose();
    }

    private void ShowGetPopup(Present taken)
    {
        List_PopUp_PresentBox?.Remove(taken);
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.AddS, GetUIText("Presentbox_Popup_FinishHeader"), TemplateOf("PopUp_PresentBox_Get"),
            "btn_close");
        window.TemplateObject!.Get<PopUp_PresentBox_Get>()!.SetPopUpBody(this, taken);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
        window.DestroyPopupCallback = ReloadOpenBox;
    }

    private void ShowBulkPopup(List<Present> taken)
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GetUIText("Presentbox_Popup_FinishBody"), TemplateOf("PopUp_PresentBox_BulkGet"),
            "btn_close");
        MakeRoom(window);
        window.TemplateObject!.Get<PopUp_PresentBox_BulkGet>()!.SetPopUpBodyForAllGet(this, taken);
        window.RunAfterOpenAnimationEnds = () => AudioExtentions.Play("ui/coinget");
        window.DestroyPopupCallback = ReloadOpenBox;
    }

    /// <summary>On high screens one more row fits in.</summary>
    private static void MakeRoom(PopUp_Common window) => window.Node.Add<OnTablet>(own => own.Grow = new Vector2(0f, RowHeight));

    /// <summary>Explains why something stays in the box.</summary>
    private void ShowOverPopup(string reason) =>
        GC_PopupController.ShowPopupTemplate(Popup.AddS, GetUIText("Presentbox_Popup_OverTitle"), TemplateOf("PopUp_PresentBox_Get"), "btn_close")
            .TemplateObject!.Get<PopUp_PresentBox_Get>()!.SetPopUpBodyNoGet(GetUIText(reason));

    private void ReloadOpenBox()
    {
        if (List_PopUp_PresentBox.Exists())
            List_PopUp_PresentBox.SetupPresentList();
    }
}
