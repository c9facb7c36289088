using Game.Shop;

namespace Game.Engagement;

/// <summary>Collects presents that are taken together. One that the player cannot hold on top of those before it stays in the box.</summary>
public sealed class PresentGrant
{
    private readonly Dictionary<string, long> _counts = [];

    public List<Present> Taken { get; } = [];

    public bool is_Get => Taken.Count > 0;

    /// <summary>True if something was left in the box.</summary>
    public bool is_NoGetItem { get; private set; }

    /// <summary>Returns false if the player cannot hold it, or it is unknown.</summary>
    public bool Take(Present present)
    {
        (string Id, int Count)[] gifts = present.Type switch
        {
            enumPresentType.AppItem => [(present.ItemID, present.Count)],
            enumPresentType.Store_ExChange_Item when Ware(present) is { } ware => [.. PurchaseManager.BelongingsOf(ware).Select(gift => (gift.Id, gift.Count))],
            _ => [],
        };
        if (gifts.Length == 0 || !gifts.All(gift => Belongings.IsKnown(gift.Id) && Belongings.HasRoomFor(gift.Id, _counts.GetValueOrDefault(gift.Id) + gift.Count)))
        {
            is_NoGetItem = true;
            return false;
        }
        foreach ((string id, int count) in gifts)
            _counts[id] = _counts.GetValueOrDefault(id) + count;
        Taken.Add(present);
        return true;
    }

    /// <summary>Gives it to the player on this device.</summary>
    internal static void Give(Present present)
    {
        if (present.Type == enumPresentType.Store_ExChange_Item)
            PurchaseManager.Instance!.SaveItemData(Ware(present)!);
        else
            Belongings.Give(present.ItemID, present.Count, sync: false);
    }

    private static ShopData? Ware(Present present) => PurchaseManager.Instance?.GetExchangeItemWithID(present.ItemID);
}
