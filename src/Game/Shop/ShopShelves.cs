using Game.Framework;

namespace Game.Shop;

/// <summary>The items on the nine tabs that are available to the player now.</summary>
public sealed class ShopShelves
{
    public const int Count = 9;

    /// <summary>Each of these is shown only when the one before it is used up.</summary>
    private static readonly string[] Ladder = [PurchaseManager.FirstStoryKey, "storykey_2", "storykey_3"];

    private readonly List<ShopData>[] _tabs = [.. Enumerable.Range(0, Count).Select(_ => new List<ShopData>())];

    public List<ShopData> this[int tab] => _tabs[tab];

    /// <summary>Starts again with all rows, each on its tab.</summary>
    public void Fill(IEnumerable<ShopData> rows)
    {
        Array.ForEach(_tabs, tab => tab.Clear());
        foreach (ShopData row in rows)
        {
            if (row.Tab is >= 0 and < Count)
                _tabs[row.Tab].Add(row);
        }
    }

    /// <summary>Removes items for which the player's levels are too low.</summary>
    public void KeepReached() => Remove(row => !IsReached(row.ReleaseCondition));

    /// <summary>Removes items that come only after the whole story.</summary>
    public void KeepForStory(bool areAllOpen)
    {
        if (!areAllOpen)
            Remove(row => row.ReleaseCondition == ShopData.ReleaseAllStage);
    }

    /// <summary>The daily story keys: the expensive ones appear when the cheap ones are gone.</summary>
    public void KeepLadder()
    {
        List<ShopData> tab = _tabs[(int)Shop_TabGroup.Trade_Item];
        int shown = IsGone(Ladder[1]) ? 3 : IsGone(Ladder[0]) ? 2 : 1;
        tab.RemoveAll(row => Array.IndexOf(Ladder, row.StoreID) >= shown);

        bool IsGone(string storeId) => tab.Find(row => row.StoreID == storeId) is { } row && StoreData_Json.Of(row) is { Stock: 0 };
    }

    /// <summary>Removes items that are not on sale now. For offers limited by hours, the time starts when they would first be visible.</summary>
    public void KeepOffered(DateTime now, bool areAllOpen) => Remove(row => !IsOffered(row, now, areAllOpen));

    /// <summary>Whether the player could buy one now.</summary>
    public static bool HasNow(ShopData row, DateTime now) =>
        IsReached(row.ReleaseCondition) && IsOffered(row, now, PurchaseManager.StageAllRelease) && StoreData_Json.Of(row) is not { Stock: 0 };

    private static bool IsReached(string condition) =>
        condition is "" or ShopData.ReleaseAllStage or ShopData.NoReleaseAllStage || condition.Contains(ShopData.ReleaseStage, StringComparison.Ordinal)
        || PurchaseManager.CheckReleaseCondition(condition);

    private static bool IsOffered(ShopData row, DateTime now, bool areAllOpen)
    {
        StoreData_Json? stock = StoreData_Json.Of(row);
        if (row.AfterPurchase == enumAfterPurchase.Delete && stock is { Stock: 0 })
            return false;
        switch (row.SaleType)
        {
            case enumSaleType.DesignatedSalesPeriod:
                return !(now < row.SaleLimitDates_Start) && !(now >= row.SaleLimitDates_End);
            case enumSaleType.HoursAfterConditions when stock is not null:
                if (stock.OfferedSince is null)
                {
                    stock.OfferedSince = now;
                    stock.Save(row, sync: true);
                }
                return !(now >= stock.OfferedSince + row.SaleLimitHour);
            case enumSaleType.StartGameTime when PPManager.GetDataTime(PPKey.string_UserCreate_Time) is { } aboard:
                return !(now >= aboard + row.SaleLimitHour) && !(areAllOpen && row.IsStoryKey && row.AfterPurchase == enumAfterPurchase.Delete);
            default:
                return true;
        }
    }

    private void Remove(Predicate<ShopData> isUnwanted) => Array.ForEach(_tabs, tab => tab.RemoveAll(isUnwanted));
}
