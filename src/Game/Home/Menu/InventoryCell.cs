using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Home;

/// <summary>An item with its description and the number that the player has.</summary>
public sealed class InventoryCell : ExtendedBehaviour
{
    private const int FromCardBoxes = 5;

    // Set by the template
    public Node _CircleBtn = null!;
    public Image ItemImage = null!;
    public Node btnGet = null!;
    public Text ItemNameTxt = null!;
    public Text ItemDescriptionText = null!;
    public Text PossessionCountText = null!;

    private InventoryList _row = new();

    private bool IsKey => _row.ItemID == AppItemKey.appitem_storykey;

    public void ScrollCellIndex(InventoryList row)
    {
        _row = row;
        AppItemData? item = AppItemMnager.GetItemData(row.ItemID);
        ItemNameTxt.Value = item?.ItemName ?? "";
        ItemDescriptionText.Value = item?.DescriptionLines.Split('\n', '\r')[0] ?? "";
        int comeBack = IsKey ? StoryKeyManager.GetStoryKey.TimeKey : 0;
        PossessionCountText.Value = (Belongings.Held(row.ItemID) + comeBack).ToString("N0", CultureInfo.InvariantCulture);
        _CircleBtn.Active = IsKey;
        ItemImage.Sprite = AppItemMnager.GetItemSprite(row.ItemID);
        btnGet.Active = row.PopupType != 0;
    }

    /// <summary>Opens the place where the player can get more.</summary>
    [FromContent]
    public void Get_click()
    {
        if (_row.PopupType == FromCardBoxes)
        {
            SceneLoadManager.Instance?.LoadScene(SceneName.Gacha);
            AppScene.HeaderMng?.ClosePopup_HomeMenu();
            return;
        }
        var ways = ShowOver(GlobalText.Get_Common("Info_Title"), "PopUp_Storykey_plus").Get<PopUp_StoryKey_plus>()!;
        ways.TabGroup = _row.TabGroup;
        ways.ShowButtons(_row.PopupType);
        if (!IsKey)
            ways.SetText_BodyField(GlobalText.Get_Common("Item_WhereToGet"));
    }

    /// <summary>Shows how many of the keys were bought.</summary>
    [FromContent]
    public void ShowStorykeyPopup() => ShowOver(GlobalText.Get_Common("Popup_Storykey_Title"), "PopUp_HaveStorykey");

    private static Node ShowOver(string title, string body) => GC_PopupController.ShowPopupTemplate(Popup.S, title, Template.Of(body), "btn_close").TemplateObject!;
}
