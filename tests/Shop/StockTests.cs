using Game.Framework;
using Game.Shop;
using Game.Story;

namespace Tests;

/// <summary>What the shop offers, for how long, and what is marked as new.</summary>
public sealed class StockTests : InterfaceTest
{
    private static readonly DateTime Noon = new(2026, 6, 21, 12, 0, 0);

    /// <summary>The shop is empty at first; each test says what is sold.</summary>
    public StockTests()
    {
        Shop.mDetails_Purchase.Clear();
        Shop.mDetails_Exchange.Clear();
    }

    private static PurchaseManager Shop => PurchaseManager.Instance!;

    [Theory]
    [InlineData("a=2@b@@c=x", "a=2 b=1")]
    [InlineData("Free_storykey=10", "Free_storykey=10")]
    [InlineData("bell_gold", "bell_gold=1")]
    [InlineData("", "")]
    public void WhatSomethingGivesIsReadFromItsText(string text, string gives) =>
        Assert.Equal(gives, string.Join(' ', ItemGetList.Read(text).Select(gift => $"{gift.Key}={gift.Value}")));

    [Theory]
    [InlineData("2026/06/21 12:00-2026/06/22 12:00", 0, true)]
    [InlineData("2026/06/21 12:00 - 2026/06/22 12:00", 24, false)]      // the end itself is not included
    [InlineData("2026/06/21 13:00 - 2026/06/22 12:00", 0, false)]
    [InlineData("2026-06-21", 0, true)]                                 // a date with "-" is not valid
    public void SomethingIsOfferedFromOneDateToAnother(string text, int hoursLater, bool expected) =>
        Assert.Equal(expected, SaleWindow.Read(text).Contains(Noon.AddHours(hoursLater)));

    [Fact]
    public void ADurationMayBeLongerThanADay() => Assert.Equal(TimeSpan.FromHours(48), SaleWindow.Read("48:00:00").Lasts);

    [Theory]
    [InlineData("06/21/2026 04:30:00.0000", 5, true)]
    [InlineData("06/21/2026 06:00:00.0000", 23, false)]
    [InlineData("06/21/2026 06:00:00.0000", 28, false)]
    [InlineData("06/21/2026 06:00:00.0000", 29, true)]
    [InlineData(null, 0, true)]
    public void ADayBeginsAtFive(string? last, int hour, bool expected)
    {
        if (last is not null)
            PPManager.SetString(PPKey.string_DailyItem_ResetDate, last);
        Assert.Equal(expected, GameDay.CheckResetDate(PPKey.string_DailyItem_ResetDate, Noon.Date.AddHours(hour)));
    }

    [Fact]
    public void WhatIsSoldByTheDayComesBack()
    {
        ShopData key = Sell(new ShopData { ItemGroup = "5", StoreID = "storykey_1", BuyLimit = 3, SaleType = enumSaleType.LimitedOfDay });
        ShopData oil = Sell(new ShopData { ItemGroup = "4", StoreID = "oil", BuyLimit = 2, SaleType = enumSaleType.LimitedOfDay });
        ShopData once = Sell(new ShopData { ItemGroup = "4", StoreID = "once", BuyLimit = 1 });
        PurchaseManager.Create_StoreDataJson([key, oil, once], sync: false);
        foreach (ShopData row in (ShopData[])[key, oil, once])
            Shop.Inventory_Reduction(row, 1);
        GameDay.Begin(Noon);
        Shop.Inventory_Reduction(oil, 1);
        GameDay.Begin(Noon.AddHours(16));
        Assert.Equal((1, false), Stock(oil));
        GameDay.Begin(Noon.AddHours(17));
        Assert.Equal((3, true), Stock(key));
        Assert.Equal((2, false), Stock(oil));
        Assert.Equal((0, false), Stock(once));
    }

    [Theory]
    [InlineData("", "48:00:00", "", 5, false, true)]                    // it requires a level, so the lobby does not mark it yet; the shop only lists items with that level
    [InlineData("", "48:00:00", "06/20/2026 12:00:00.0000", 5, true)]
    [InlineData("", "48:00:00", "06/19/2026 12:00:00.0000", 5, false)]  // exactly at the end, the offer is over
    [InlineData("NoReleaseAllStage", "72:00:00", "", 5, true)]          // counted from the player's first day
    [InlineData("NoReleaseAllStage", "48:00:00", "", 5, false)]
    [InlineData("", "2026/06/20 12:00-2026/06/21 12:00", "", 5, false)]
    [InlineData("", "2026/06/21 12:00-2026/06/21 13:00", "", 5, true)]
    [InlineData("", "", "", 5, true)]
    [InlineData("", "", "", 0, false)]
    public void TheHomeShowsThatSomethingNewWaits(string condition, string dates, string since, int stock, bool expected, bool? inStall = null)
    {
        PPManager.SetString(PPKey.string_UserCreate_Time, "06/19/2026 12:00:00.0000");
        ShopData row = Sell(new ShopData { ItemGroup = "0", StoreID = "new", BuyLimit = stock, ReleaseCondition = condition, SaleLimitDates = dates });
        PPManager.SetString(PPKey.json_StoreData(row.StoreID), $$"""{"Attention":true,"Stock":{{stock}},"SaleLimitDates":"{{since}}"}""");
        Assert.Equal(expected, Shop.Check_HomeAttentionPoint(Shop_Mode.Details_Purchase, Noon));
        Assert.Equal((expected, false), (Shop.isPurchaseAttentionPoint, Shop.isExchangeAttentionPoint));
        Assert.Equal(inStall ?? expected, PurchaseManager.IsNew(row, Noon, areAllOpen: false, isAtHome: false));
    }

    /// <summary>A player who has opened every stage needs no more story keys. Then only unlimited tickets are marked.</summary>
    [Theory]
    [InlineData("storykey_9", 5, false, true)]
    [InlineData("storykey_9", 5, true, false)]
    [InlineData("skipticket_3", 0, false, false)]
    [InlineData("skipticket_3", 0, true, true)]
    public void AfterTheWholeStoryOtherThingsCount(string id, int stock, bool areAllOpen, bool expected)
    {
        foreach (StoryStatus stage in StageDataManager.SODB_StoryStatus.SODataBase)
            PPManager.SetJson(PPKey.json_StoryNormalStage(stage.StoryNo), new StoryNormalStage_Json { Release = areAllOpen ? 4 : 3 });
        ShopData row = Sell(new ShopData { ItemGroup = "2", StoreID = id, BuyLimit = stock });
        Assert.Equal(expected, Shop.Check_HomeAttentionPoint(Shop_Mode.Details_Purchase, Noon));
        Assert.True(Stock(row).Attention);
    }

    [Fact]
    public void ARowIsOfferedFromTheMomentItsLevelIsReached()
    {
        ShopData row = Sell(new ShopData
        {
            ItemGroup = "1", StoreID = "pack_15", BuyLimit = 1, SaleType = enumSaleType.HoursAfterConditions, SaleLimitDates = "24:00:00",
            ReleaseCondition = "user_15",
        });
        UserInfoManager.Save_UserInfo(new Json_UserInfo { Lv = 14 }, isRankUp: true, sync: false);
        Assert.Null(StoreData_Json.Of(row));
        NTPTimeManager.Instance!.isUseTerminalTime = true;
        UserInfoManager.Save_UserInfo(new Json_UserInfo { Lv = 15 }, isRankUp: true, sync: false);
        Pass(10f, 0.1f);
        DateTime since = StoreData_Json.Of(row)!.OfferedSince!.Value;
        Shop.AddItemLimitTime(90);
        Assert.Equal(since.AddMinutes(90), StoreData_Json.Of(row)!.OfferedSince);
    }

    private static (int Stock, bool Attention) Stock(ShopData row) => (StoreData_Json.Of(row)!.Stock, StoreData_Json.Of(row)!.Attention);

    private static ShopData Sell(ShopData row)
    {
        (row.Tab > 4 ? Shop.mDetails_Exchange : Shop.mDetails_Purchase).Add(row);
        return row;
    }
}
