namespace Game.MiniGame;

/// <summary>A skin or a room in the closet.</summary>
public sealed class ClosetCSVData
{
    /// <summary>"skin_03" or "room_12": its number is the place of its digit in the save.</summary>
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    public string DetailInfo { get; set; } = "";

    /// <summary>"Rank=7", "Shop" or "Exchange".</summary>
    public string ReleaseConditions { get; set; } = "";

    /// <summary>What is said in a skin, parted by @.</summary>
    public string Voice { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>Since when it is listed, or from when to when, parted by a hyphen. Without a time it is not.</summary>
    public string ReleaseTime { get; set; } = "";

    public bool IsOwned =>
        (ID.StartsWith(MiniGameEx.Skin, StringComparison.Ordinal) ? MiniGameEx.GetSkinStatus(ID) : MiniGameEx.GetRoomStatus(ID)) is not ("" or "0");
}
