namespace Game.Home;

/// <summary>A row of the inventory's sheet.</summary>
public sealed class InventoryList
{
    public int Index { get; set; }

    public string ItemID { get; set; } = "";

    /// <summary>Where to get more: 0 nowhere, 5 from the card boxes, otherwise as <see cref="Story.PopUp_StoryKey_plus.ShowButtons"/> defines it.</summary>
    public int PopupType { get; set; }

    /// <summary>Its tabs in the shop and the exchange, such as "3,5".</summary>
    public string TabGroup { get; set; } = "";
}
