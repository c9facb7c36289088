using Game.Framework;
using Game.Shop;
using Game.Story;

namespace Game.Engagement;

/// <summary>Presents that are taken together. One that would not fit on top of those before it stays in the box.</summary>
public sealed class PresentGrant
{
    private const string StoryKeys = "storykey";

    private long _coins = CoinManager.GetCoinSumValue;
    private long _storyKeys = StoryKeyManager.GetStoryKey.Stock;

    public List<Present> Taken { get; } = [];

    public bool is_Get => Taken.Count > 0;

    /// <summary>Something was left.</summary>
    public bool is_NoGetItem { get; private set; }

    /// <summary>False when the player cannot hold it, or nobody knows what it is.</summary>
    public bool Take(Present present)
    {
        long coins = _coins;
        long storyKeys = _storyKeys;
        bool isKnown = true;
        if (present.Type == enumPresentType.Store_ExChange_Item && Ware(present) is { } ware)
            storyKeys += ware.DictionaryItemsGet.Where(gift => gift.Key.Contains(StoryKeys, StringComparison.Ordinal)).Sum(gift => gift.Value);
        else if (present.Type != enumPresentType.AppItem)
            isKnown = false;
        else if (present.ItemID == AppItemKey.appitem_coin)
            coins += present.Count;
        else if (present.ItemID == AppItemKey.appitem_storykey)
            storyKeys += present.Count;
        else
            isKnown = AppItemMnager.AppItemData.SODataBase.Exists(item => item.ItemID == present.ItemID);
        if (!isKnown || coins != _coins && coins > CoinManager.MAX_POSSESSION || storyKeys != _storyKeys && storyKeys > StoryKeyManager.MAX_POSSESSION)
        {
            is_NoGetItem = true;
            return false;
        }
        (_coins, _storyKeys) = (coins, storyKeys);
        Taken.Add(present);
        return true;
    }

    /// <summary>Hands it over, here alone.</summary>
    internal static void Give(Present present)
    {
        if (present.Type == enumPresentType.Store_ExChange_Item)
            PurchaseManager.Instance!.SaveItemData(Ware(present)!);
        else
            Belongings.Add(present.ItemID, present.Count);
    }

    private static ShopData? Ware(Present present) => PurchaseManager.Instance?.GetExchangeItemWithID(present.ItemID);
}
