namespace Game.Home;

/// <summary>A thing in the list of what the player has.</summary>
public sealed class InventoryList
{
    public int Index { get; set; }

    public string ItemID { get; set; } = "";

    /// <summary>Where more of it can be had: 0 nowhere, 5 from the card boxes, else as <see cref="Story.PopUp_StoryKey_plus.ShowButtons"/> says.</summary>
    public int PopupType { get; set; }

    /// <summary>Its tabs in the shop and in the exchange, as "3,5".</summary>
    public string TabGroup { get; set; } = "";
}
