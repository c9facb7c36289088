using Game.Framework;

namespace Game.Shop;

/// <summary>What a tab range of the shop sells, in the order in which it is listed.</summary>
public sealed partial class SODB_ShopPurchase : SODB_Manager<ShopData>;
