using Game.Framework;
using Game.Home;
using Game.Shop;

namespace Tests;

/// <summary>A price is paid completely or not at all, and the player gets what he has paid for.</summary>
public sealed class PaymentTests : InterfaceTest
{
    private static PurchaseManager Shop => PurchaseManager.Instance!;

    [Theory]
    [InlineData(100, 50, 120, true, 0, 30)]                             // earned coins are used first
    [InlineData(100, 50, 150, true, 0, 0)]
    [InlineData(100, 50, 151, false, 100, 50)]
    [InlineData(100, 50, 40, true, 60, 50)]
    [InlineData(100, 50, -1, false, 100, 50)]
    public void CoinsPayAWholePrice(int earned, int bought, int price, bool isPaid, int earnedLeft, int boughtLeft)
    {
        CoinManager.SetCoinKey(new json_CoinKey { StockFree = earned, StockPurchase = bought });
        Assert.Equal(isPaid, CoinManager.Pay(price, sync: true));
        Assert.Equal((earnedLeft, boughtLeft), (CoinManager.GetCoinKey.StockFree, CoinManager.GetCoinKey.StockPurchase));
    }

    [Theory]
    [InlineData("Coin", "1,200", 2, false)]                             // the player has 2399 coins, 7 story keys and 10 medals
    [InlineData("Coin", "1,199", 2, true)]
    [InlineData("Coin", "1,000,000,000", 3, false)]
    [InlineData("StoryKey", "7", 1, true)]
    [InlineData("Piece", "6", 2, false)]
    [InlineData("Free", "", 5, true)]
    [InlineData("Money", "0", 1, false)]                                // a price in money cannot be paid on board
    public void AllUnitsMustBeCovered(string currency, string price, int units, bool expected)
    {
        CoinManager.SetCoinKey(new json_CoinKey { StockFree = 1200, StockPurchase = 1199 });
        GachaMedalManager.SetGachaMeda(10);
        Keys(free: 4, bought: 3);
        Assert.Equal(expected, PurchaseManager.IsCovered(new ShopData { PaymentType = currency, PaymentValue = price }, units));
    }

    [Theory]
    [InlineData("5", 2, 0)]                                             // bought keys are used first
    [InlineData("2", 4, 1)]
    [InlineData("8", 4, 3)]                                             // too few
    public void StoryKeysPay(string price, int freeLeft, int boughtLeft)
    {
        Keys(free: 4, bought: 3);
        Shop.ExchangeSubtraction(new ShopData { StoreID = "x", PaymentType = "StoryKey", PaymentValue = price });
        Assert.Equal((freeLeft, boughtLeft), (StoryKeyManager.GetStoryKey.StockFree, StoryKeyManager.GetStoryKey.StockPurchase));
    }

    [Theory]
    [InlineData("Free_storykey=4", "990 9")]
    [InlineData("Free_storykey=5", "986 9")]                            // the maximum is below a thousand
    [InlineData("Paid_storykey=4", "986 13")]
    [InlineData("skin=3", "101 1")]
    [InlineData("room=2", "1 11")]
    [InlineData("Free_skipticket=3", "3 0")]
    [InlineData("Paid_bell_gold=2", "0 2")]
    [InlineData("Free_coin=300", "300")]
    [InlineData("Free_piece=20", "20")]
    [InlineData("nothing_known=3", "")]
    public void WhatIsBoughtIsThere(string gives, string held)
    {
        Keys(free: 986, bought: 9);
        Shop.SaveItemData(new ShopData { StoreID = "x", ItemGet = gives });
        string found = gives.Split('_', '=') switch
        {
            [_, "storykey", _] => $"{StoryKeyManager.GetStoryKey.StockFree} {StoryKeyManager.GetStoryKey.StockPurchase}",
            ["skin" or "room", _] => $"{PPManager.GetString(PPKey.string_Minigame_SkinData)} {PPManager.GetString(PPKey.string_Minigame_RoomData)}",
            [_, "skipticket", _] => Items(AppItemKey.appitem_adskip),
            [_, "bell", ..] => Items(AppItemKey.appitem_bell_gold),
            [_, "coin", _] => $"{CoinManager.GetCoinSumValue}",
            [_, "piece", _] => $"{GachaMedalManager.GetGachaMedalValue}",
            _ => "",
        };
        Assert.Equal(held, found);
    }

    /// <summary>The total price is checked before anything changes.</summary>
    [Theory]
    [InlineData("Coin", "100", 4, 9, false)]            // the player has 350 coins
    [InlineData("Coin", "100", 3, 2, false)]            // there are fewer in stock
    [InlineData("Coin", "100", 3, 3, true)]
    [InlineData("Coin", "0", 600_000_000, 600_000_000, false)]          // nobody can hold two bells for each
    [InlineData("Money", "0", 1, 3, false)]
    public void AllOrNothingIsExchanged(string currency, string price, int units, int stock, bool expected)
    {
        CoinManager.SetCoinKey(new json_CoinKey { StockFree = 150, StockPurchase = 200 });
        var row = new ShopData { StoreID = "x", ItemGroup = "5", BuyLimit = stock, PaymentType = currency, PaymentValue = price, ItemGet = "Free_bell_gold=2" };
        PurchaseManager.Create_StoreDataJson([row], sync: false);
        Assert.Equal(expected, Shop.Exchange(row, units));
        Assert.Equal((expected ? 50 : 350, expected ? $"{2 * units} 0" : "0 0"), (CoinManager.GetCoinSumValue, Items(AppItemKey.appitem_bell_gold)));
        Assert.Equal(expected ? stock - units : stock, StoreData_Json.Of(row)!.Stock);
    }

    /// <summary>
    /// If the server refuses, the player gets his coins back, and the item is for sale again. There is only one request, so even if the game or the connection
    /// ends, nobody has paid without getting anything.
    /// </summary>
    [Fact]
    public void ARefusedPaymentHasNotHappened()
    {
        CoinManager.SetCoinKey(new json_CoinKey { StockFree = 500 });
        var server = new SilentServer();
        PPManager.Sync = server;
        var row = new ShopData { StoreID = "home_bg4", ItemGroup = "6", BuyLimit = 1, PaymentType = "Coin", PaymentValue = "500", ItemGet = "home_bg=4" };
        PurchaseManager.Create_StoreDataJson([row], sync: false);
        Assert.True(Shop.Exchange(row, 1));
        Assert.Equal(HomeStatus_BGM.Unlock, HomeSettingManager.Instance!.GetStatusOfBGM(4));
        Assert.Single(server.Callbacks)(false);
        Assert.Equal((500, 1), (CoinManager.GetCoinSumValue, StoreData_Json.Of(row)!.Stock));
        Assert.Equal(HomeStatus_BGM.Lock, HomeSettingManager.Instance.GetStatusOfBGM(4));
    }

    [Fact]
    public void ThePurseOfMedalsHasItsBounds()
    {
        GachaMedalManager.SetGachaMeda(999999995);
        GachaMedalManager.GachaMedaUpdate(10, sync: false);
        GachaMedalManager.SetGachaMeda(-1);
        Assert.Equal(999999995, GachaMedalManager.GetGachaMedalValue);
        GachaMedalManager.GachaMedaUpdate(4, sync: false);
        Assert.Equal(999999999, GachaMedalManager.GetGachaMedalValue);
    }

    private static string Items(string id)
    {
        json_HaveItem stock = AppItemMnager.GetHaveItemData(AppItemMnager.GetItemData(id)!.PPkey);
        return $"{stock.StockFree} {stock.StockPurchaseAndroid}";
    }

    private static void Keys(int free, int bought) =>
        StoryKeyManager.SetStoryKey(new json_StoryKey { TimeKey = 5, StockFree = free, StockPurchase = bought });
}
