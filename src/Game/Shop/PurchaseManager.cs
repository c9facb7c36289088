namespace Game.Shop;

/// <summary>The tabs of the shop, and behind them those of the exchange.</summary>
public enum Shop_TabGroup
{
    Shop_Limited = 0,
    Shop_Timesale = 1,
    Shop_Special = 2,
    Shop_StoryKey = 3,
    Shop_Item = 4,
    Trade_Item = 5,
    Trade_BGM = 6,
    Trade_Skin = 7,
    Trade_Unique = 8,
}

/// <summary>What the shop knows wherever the player is.</summary>
public static class PurchaseManager
{
    private static readonly PerWorld<Shop_TabGroup> Here = new();

    /// <summary>The tab on which the shop opens.</summary>
    public static Shop_TabGroup Show_TabGroup => Here.Value;

    public static void Set_ShowShopTab(Shop_TabGroup tab) => Here.Value = tab;
}
