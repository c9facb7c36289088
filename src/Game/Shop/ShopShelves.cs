using Game.Framework;

namespace Game.Shop;

/// <summary>The nine tabs, and what lies on them for this player at this moment.</summary>
public sealed class ShopShelves
{
    public const int Count = 9;

    /// <summary>Of these the next one comes when the one before is used up.</summary>
    private static readonly string[] Ladder = [PurchaseManager.FirstStoryKey, "storykey_2", "storykey_3"];

    private readonly List<ShopData>[] _tabs = [.. Enumerable.Range(0, Count).Select(_ => new List<ShopData>())];

    public List<ShopData> this[int tab] => _tabs[tab];

    /// <summary>Begins anew with all rows, each on its tab.</summary>
    public void Fill(IEnumerable<ShopData> rows)
    {
        Array.ForEach(_tabs, tab => tab.Clear());
        foreach (ShopData row in rows)
        {
            if (row.Tab is >= 0 and < Count)
                _tabs[row.Tab].Add(row);
        }
    }

    /// <summary>Takes away what the player's levels do not reach yet.</summary>
    public void KeepReached() => Remove(row => !IsReached(row.ReleaseCondition));

    /// <summary>Some things come only after the whole story.</summary>
    public void KeepForStory(bool areAllOpen)
    {
        if (!areAllOpen)
            Remove(row => row.ReleaseCondition == ShopData.ReleaseAllStage);
    }

    /// <summary>The story keys of the day: the dearer ones show when the cheaper ones are gone.</summary>
    public void KeepLadder()
    {
        List<ShopData> tab = _tabs[(int)Shop_TabGroup.Trade_Item];
        int shown = IsGone(Ladder[1]) ? 3 : IsGone(Ladder[0]) ? 2 : 1;
        tab.RemoveAll(row => Array.IndexOf(Ladder, row.StoreID) >= shown);

        bool IsGone(string storeId) => tab.Find(row => row.StoreID == storeId) is { } row && StoreData_Json.Of(row) is { Stock: 0 };
    }

    /// <summary>Takes away what is not sold yet, or no more. What is offered for some hours is so from the first time that it would be seen.</summary>
    public void KeepOffered(DateTime now, bool areAllOpen) => Remove(row => !IsOffered(row, now, areAllOpen));

    /// <summary>Whether this player could buy one now.</summary>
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
