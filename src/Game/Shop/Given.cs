// These members work, but the game itself does not call them.

namespace Game.Shop;

public sealed partial class PurchaseManager
{
    public static Shop_Mode Get_Shop_Mode => Side.Value;
}

public sealed partial class UseMultipleItems
{
    public int GetShortenedMinutes => ValueCount * ShortenedMinutes;

    public bool CheckTime => GetTimeRemaining >= TimeSpan.Zero;
}

public sealed partial class SODB_ShopPurchase
{
    /// <summary>The first row whose id begins with this text.</summary>
    public ShopData? SelectData(string storeId) => SODataBase.Find(row => row.StoreID.StartsWith(storeId, StringComparison.Ordinal));
}
