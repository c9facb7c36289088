using Game.Framework;

namespace Game.Player;

public enum enumItemPurchaseType
{
    Free = 0,
    Purchase = 1,
}

/// <summary>The player's items, one record for each. Coins and story keys are stored elsewhere.</summary>
public static partial class AppItemMnager
{
    public const int MAX_POSSESSION_SYSTEM = 999999999;

    private static readonly PerWorld<SODB_AppItem> Table = new(() => TableAsset.Load<SODB_AppItem>("SODB_AppItem_Data") ?? new SODB_AppItem());

    public static SODB_AppItem AppItemData => Table.Value;

    public static AppItemData? GetItemData(string itemId, bool loadHaveValue = true, bool returnNull = false)
    {
        AppItemData? row = AppItemData.SelectData(itemId);
        if (row is not null && loadHaveValue)
            row.HaveValue = ItemValueLOAD(row.PPkey, returnNull);
        return row;
    }

    /// <summary>The amount that the player has. If he never had the item, it is null if <paramref name="returnNull"/> is set, otherwise 0.</summary>
    public static int? ItemValueLOAD(string ppKey, bool returnNull)
    {
        if (!PPManager.HasKey(RecordKey(ppKey)))
            return returnNull ? null : 0;
        return GetHaveItemData(ppKey).Total;
    }

    public static json_HaveItem GetHaveItemData(string ppKey) => PPManager.GetJson<json_HaveItem>(RecordKey(ppKey), isCreateNewInstance: true)!;

    public static void SetHaveItemData(string ppKey, json_HaveItem value, bool sync) =>
        PPManager.SetJson(RecordKey(ppKey), value, autoSave: true, autoSync: sync);

    public static void AddItemValue(string itemId, int addValue, bool sync, enumItemPurchaseType purchaseType = enumItemPurchaseType.Free)
    {
        if (GetItemData(itemId) is { } row)
            AddItemValue(row, addValue, sync, purchaseType);
    }

    /// <summary>Adds as many as fit. A negative amount changes nothing.</summary>
    public static void AddItemValue(AppItemData row, int addValue, bool sync, enumItemPurchaseType purchaseType = enumItemPurchaseType.Free)
    {
        if (addValue < 0)
            return;
        json_HaveItem stock = GetHaveItemData(row.PPkey);
        int added = Math.Min(addValue, MAX_POSSESSION_SYSTEM - stock.Total);
        if (purchaseType == enumItemPurchaseType.Purchase)
            stock.StockPurchaseAndroid += added;
        else
            stock.StockFree += added;
        SetHaveItemData(row.PPkey, stock, sync);
    }

    public static void RemoveItemValue(string itemId, int removeValue, bool sync)
    {
        if (AppItemData.SelectData(itemId) is { } row)
            RemoveItemValue(row, removeValue, sync);
    }

    /// <summary>Uses bought ones first. If there are too few, nothing changes.</summary>
    public static void RemoveItemValue(AppItemData row, int removeValue, bool sync)
    {
        json_HaveItem stock = GetHaveItemData(row.PPkey);
        if (removeValue < 0 || stock.Total < removeValue)
            return;
        int bought = Math.Min(Math.Max(stock.StockPurchaseAndroid, 0), removeValue);
        stock.StockPurchaseAndroid -= bought;
        stock.StockFree -= removeValue - bought;
        SetHaveItemData(row.PPkey, stock, sync);
        Listeners.Value?.Invoke(row.ItemID, removeValue);
    }

    /// <summary>Raised after items were spent: missions count some of them.</summary>
    public static event Action<string, int>? ItemUsed { add => Listeners.Value += value; remove => Listeners.Value -= value; }

    private static readonly PerWorld<Action<string, int>?> Listeners = new();

    public static Sprite GetItemSprite(string itemId) => Assets.Sprite($"Atlas_UI/{itemId}");

    private static string RecordKey(string ppKey) => ppKey.Replace("int_", "json_", StringComparison.Ordinal);
}
