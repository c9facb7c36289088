// These members work, but the game itself does not call them.

namespace Game.Player;

public static partial class AppItemMnager
{
    public static List<AppItemData> GetAllItemDatas(bool loadHaveValue = true, bool returnNull = false)
    {
        if (loadHaveValue)
            AppItemData.SODataBase.ForEach(row => row.HaveValue = ItemValueLOAD(row.PPkey, returnNull));
        return AppItemData.SODataBase;
    }

    public static void SetItemValue(string itemId, int setValue, bool sync, enumItemPurchaseType purchaseType = enumItemPurchaseType.Free)
    {
        if (setValue < 0 || AppItemData.SelectData(itemId) is not { } row)
            return;
        json_HaveItem stock = GetHaveItemData(row.PPkey);
        int value = Math.Min(setValue, MAX_POSSESSION_SYSTEM);
        if (purchaseType == enumItemPurchaseType.Purchase)
            stock.StockPurchaseAndroid = value;
        else
            stock.StockFree = value - stock.StockPurchaseAndroid;
        SetHaveItemData(row.PPkey, stock, sync);
    }
}
