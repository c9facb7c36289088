using Game.Framework;

namespace Game.Shop;

/// <summary>What a tab range of the shop sells, in the order in which it is listed.</summary>
public sealed class SODB_ShopPurchase : SODB_Manager<ShopData>
{
    /// <summary>The first row whose id begins with this text.</summary>
    public ShopData? SelectData(string storeId) => SODataBase.Find(row => row.StoreID.StartsWith(storeId, StringComparison.Ordinal));
}
