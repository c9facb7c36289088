// These members work, but the game itself does not call them.

using Game.Framework;

namespace Game.Player;

public static partial class AppItemMnager
{
    /// <summary>The currency of the sample scene: how many were given, and how many were bought.</summary>
    public static StoneData StoneQtyGetValue =>
        new(PPManager.GetInt(PPKey.int_AppItem_StoneFree), PPManager.GetInt(PPKey.int_AppItem_StonePurchase));

    /// <summary>Adds as many as fit. A negative part changes nothing.</summary>
    public static void AddStone(int freeValue, int purchaseValue)
    {
        if (freeValue < 0 || purchaseValue < 0)
            return;
        (int free, int bought) = StoneQtyGetValue;
        Save(new StoneData(free + Math.Min(freeValue, MAX_POSSESSION_SYSTEM - free), bought + Math.Min(purchaseValue, MAX_POSSESSION_SYSTEM - bought)));
    }

    public static void AddStone_Free(int value) => AddStone(value, 0);

    /// <summary>Uses given stones first, then bought ones; if only bought ones are accepted, no others. If there are too few, it uses what there is.</summary>
    public static void RemoveStone(int value, enumItemPurchaseType purchaseType = enumItemPurchaseType.Free)
    {
        if (value < 0)
            return;
        (int free, int bought) = StoneQtyGetValue;
        int given = purchaseType == enumItemPurchaseType.Free ? Math.Min(free, value) : 0;
        Save(new StoneData(free - given, Math.Max(0, bought - (value - given))));
    }

    private static void Save(StoneData stones)
    {
        PPManager.SetInt(PPKey.int_AppItem_StoneFree, stones.FreeValue, autoSync: true);
        PPManager.SetInt(PPKey.int_AppItem_StonePurchase, stones.PurchaseValue, autoSync: true);
        PPManager.SAVE();
    }
}

public readonly record struct StoneData(int FreeValue, int PurchaseValue)
{
    public int SumValue => FreeValue + PurchaseValue;
}
