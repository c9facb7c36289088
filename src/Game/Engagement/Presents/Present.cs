using Game.Backend;
using Game.Shop;

namespace Game.Engagement;

public enum enumPresentType
{
    AppItem = 1,

    /// <summary>A row of the exchange: the contents of one unit.</summary>
    Store_ExChange_Item = 2,

    /// <summary>Can be looked at, but stays in the box.</summary>
    GachaPiece = 3,
}

/// <summary>The reason for a present, which decides who gives it, and the text.</summary>
public enum enumPresentReason
{
    LoginBonus = 1,
    Mission = 2,
    ShopBonus = 3,
    CampaignBonus = 4,
    SpecialPass = 5,
    SnsShare = 90,
    Trouble = 100,
}

/// <summary>A present in the box, as stored by the back end.</summary>
public sealed class Present
{
    public int Id;
    public enumPresentType Type;
    public int Count;
    public string ItemID = "";

    internal enumPresentReason Reason { get; private init; }

    /// <summary>The day, for presents that come on several days in a row.</summary>
    internal int Day { get; private init; }

    internal string CreatedAt { get; private init; } = "";

    /// <summary>When it was taken out of the box.</summary>
    internal string DeletedAt { get; private init; } = "";

    internal bool IsReceived => DeletedAt != "";

    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    public static Present Of(string reward)
    {
        (string item, int count) = ItemGetList.Read(reward).FirstOrDefault();
        return new Present { Type = enumPresentType.AppItem, ItemID = item ?? "", Count = count };
    }

    public static Present Of(Row row) => new()
    {
        Id = row.Number("id"),
        Type = (enumPresentType)row.Number("present_type"),
        Count = row.Number("present_num"),
        ItemID = row.Text("item_id"),
        Reason = (enumPresentReason)row.Number("present_reason"),
        Day = row.Number("present_day_count"),
        CreatedAt = row.Text("created_at"),
        DeletedAt = row.Text("deleted_at"),
    };
}
