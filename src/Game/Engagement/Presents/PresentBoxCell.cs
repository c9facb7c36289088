using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>A present in the list, with the person who gives it and a comment.</summary>
public sealed class PresentBoxCell : ExtendedBehaviour
{
    // Set by the template
    public Image ItemImage = null!;
    public Text ItemNameTxt = null!;
    public Text ItemNumTxt = null!;
    public Text ItemDescriptionText = null!;
    public Text DateText = null!;
    public UIButton btnGet = null!;
    public Node Received = null!;

    /// <summary>Its children are named after reasons; the last one is for all others.</summary>
    public Node Givers = null!;

    public void ScrollCellIndex(PresentBoxManager manager, Present present)
    {
        ItemNameTxt.Value = manager.GetItemName(present) + PresentBoxManager.GetCountAndUnit(present);
        ItemNumTxt.Value = present.Count == 0 ? "" : $"×{present.Count}";
        PresentBoxManager.SetItemImage(ItemImage, present.ItemID);
        ItemDescriptionText.Value = present.Reason == enumPresentReason.SpecialPass
            ? manager.GetUIText("Presentbox_GiveReason_5_Day").Replace("○", $"{present.Day}", StringComparison.Ordinal)
            : manager.GetUIText($"Presentbox_GiveReason_{(int)present.Reason}");
        string caption = manager.GetUIText(present.IsReceived ? "Presentbox_Popup_DelDataTitle" : "Presentbox_Popup_GetDataTitle");
        DateText.Value = DateTime.TryParse(present.IsReceived ? present.DeletedAt : present.CreatedAt, CultureInfo.InvariantCulture,
            DateTimeStyles.AdjustToUniversal, out DateTime at) ? $"{caption} {TrustedNow.FormatOnOwnClock(at)}" : "";
        Node giver = Givers.Find($"{(int)present.Reason}") ?? Givers.Children[^1];
        foreach (Node each in Givers.Children)
            each.Active = each == giver;
        Received.Active = present.IsReceived;
        btnGet.Node.Active = !present.IsReceived;
        SetAction_BtnGet(manager, present);
    }

    private void SetAction_BtnGet(PresentBoxManager manager, Present present) => btnGet.SetListener(() => manager.GetPresent(present));
}
