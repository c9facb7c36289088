using Game.Framework;

namespace Game.Shop;

/// <summary>The rows for a range of the shop's tabs, in display order.</summary>
public sealed partial class SODB_ShopPurchase : SODB_Manager<ShopData>;
