namespace Game.MiniGame;

/// <summary>A skin or a room in the closet.</summary>
public sealed class ClosetCSVData
{
    /// <summary>"skin_03" or "room_12". The number is also the position of its digit in the save, starting with 1.</summary>
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    public string DetailInfo { get; set; } = "";

    /// <summary>"Rank=7", "Shop" or "Exchange".</summary>
    public string ReleaseConditions { get; set; } = "";

    /// <summary>Her lines in this outfit, separated by @.</summary>
    public string Voice { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>The date from which it is listed, or start and end with a hyphen between them. Without any date it is not listed.</summary>
    public string ReleaseTime { get; set; } = "";

    public bool IsOwned =>
        (ID.StartsWith(MiniGameEx.Skin, StringComparison.Ordinal) ? MiniGameEx.GetSkinStatus(ID) : MiniGameEx.GetRoomStatus(ID)) is not ("" or "0");
}
