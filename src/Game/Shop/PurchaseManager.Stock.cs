using System.Collections;
using System.Globalization;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.MiniGame;

namespace Game.Shop;

/// <summary>The stock of each row, and the time since which it is offered.</summary>
public sealed partial class PurchaseManager
{
    private List<ShopData>? _timed;

    /// <summary>Rows that are offered for some hours after a condition is met.</summary>
    private List<ShopData> Timed => _timed ??= [.. All.Where(row => row.SaleType == enumSaleType.HoursAfterConditions)];

    /// <summary>Whether the player has reached the level in a condition such as "kitchen_3".</summary>
    public static bool CheckReleaseCondition(string condition)
    {
        string[] parts = condition.Split('_');
        return parts.Length > 1 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int needed) && LevelOf(parts[0]) >= needed;
    }

    /// <summary>Creates the missing records for rows that need one.</summary>
    public static void Create_StoreDataJson(IEnumerable<ShopData> rows, bool sync)
    {
        foreach (ShopData row in rows.Where(row => row.IsLimited || row.StoreID == EndlessTickets))
            Create(row, row.IsAnnounced || row.StoreID == EndlessTickets, sync);
    }

    public void CreateStoreDataJsonByStoreID(string storeId)
    {
        if (GetItemWithID(storeId) is { IsLimited: true } row)
            Create(row, row.IsAnnounced, sync: true);
    }

    /// <summary>Refills the daily stock.</summary>
    public void DateChange_InventoryReset()
    {
        foreach (ShopData row in All.Where(row => row.SaleType == enumSaleType.LimitedOfDay))
        {
            if (StoreData_Json.Of(row) is not { } stock)
                continue;
            stock.Stock = row.BuyLimit;
            stock.Attention = row.IsAnnounced || row.StoreID == FirstStoryKey;
            stock.Save(row, sync: true);
        }
    }

    /// <summary>Called when a level has risen: starts the time of offers that were waiting for it.</summary>
    public void SetAllAchieveLvDateTime()
    {
        foreach (ShopData row in Timed.Where(row => CheckReleaseCondition(row.ReleaseCondition)))
        {
            CreateStoreDataJsonByStoreID(row.StoreID);
            if (StoreData_Json.Of(row) is { SaleLimitDates: "" })
                Run(OfferFromNow(row));
        }
    }

    /// <summary>Extends offers that are limited by hours, after the servers were down.</summary>
    public void AddItemLimitTime(int minutes)
    {
        foreach (ShopData row in mDetails_Purchase.Where(row => row.SaleType is enumSaleType.HoursAfterConditions or enumSaleType.StartGameTime))
        {
            if (StoreData_Json.Of(row) is not { Stock: > 0, OfferedSince: { } since } stock)
                continue;
            stock.OfferedSince = since.AddMinutes(minutes);
            stock.Save(row, sync: true);
        }
    }

    /// <summary>Extends the offer for newcomers, by moving the player's first day.</summary>
    public void AddItemLimitTimeForLimitedStorykey(int minutes)
    {
        if (mDetails_Purchase.Exists(row => row.StoreID.Contains("limited_storykey", StringComparison.Ordinal) && StoreData_Json.Of(row) is { Stock: > 0 })
            && PPManager.GetDataTime(PPKey.string_UserCreate_Time) is { } created)
            PPManager.SetDataTime(PPKey.string_UserCreate_Time, created.AddMinutes(minutes), autoSync: true);
    }

    public void Inventory_Reduction(ShopData row, int amount)
    {
        if (StoreData_Json.Of(row) is { } stock)
        {
            stock.Stock -= amount;
            stock.Save(row, sync: true);
            UpdateStoreData(row);
        }
        Reload();
    }

    public void UpdateStoreData(ShopData row)
    {
        if (AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            return;
        if (row.StoreID.Contains("pack", StringComparison.Ordinal))
            Run(backend.IEnumerator_UpdateUserStoreDataPack(row.StoreID, null));
        else if (row.StoreID.Contains("room", StringComparison.Ordinal) || row.StoreID.Contains("skin", StringComparison.Ordinal))
            Run(backend.IEnumerator_UpdateUserStoreDataRoomSkin(row.StoreID, null));
        else
            Run(backend.IEnumerator_UpdateUserStoreDataOther(row.StoreID, null));
    }

    private static int LevelOf(string kind) => kind switch
    {
        "user" => UserInfoManager.GetUserInfo.Lv,
        _ when Workplace.All.Any(place => place.Spot.ToString() == kind) =>
            PPManager.GetJson<json_TimeJob_SpotData>(PPKey.json_TimeJob_SpotData(kind), isCreateNewInstance: true)!.Lv,
        _ => 0,
    };

    private static void Create(ShopData row, bool isNew, bool sync)
    {
        if (!PPManager.HasKey(PPKey.json_StoreData(row.StoreID)))
            new StoreData_Json { Attention = isNew, Stock = row.BuyLimit }.Save(row, sync);
    }

    private IEnumerator OfferFromNow(ShopData row)
    {
        yield return Waits.Until(() => NTPTime.WaitStatus != NTPStatus.Waitting);
        if (TrustedNow.Value is not { } now || StoreData_Json.Of(row) is not { SaleLimitDates: "" } stock)
            yield break;                                // the next level tries again
        stock.OfferedSince = now;
        stock.Save(row, sync: true);
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            Run(backend.IEnumerator_UpdateUserStoreDataPack(row.StoreID, null));
    }
}
