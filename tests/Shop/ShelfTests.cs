using Game.Framework;
using Game.Home;
using Game.Shop;

namespace Tests;

/// <summary>What the shop offers this player at the moment.</summary>
public sealed class ShelfTests : InterfaceTest
{
    private static readonly DateTime Noon = new(2026, 6, 21, 12, 0, 0);

    [Theory]
    [InlineData("user_7", true)]
    [InlineData("user_8", false)]
    [InlineData("kitchen_3", true)]
    [InlineData("bar_2", false)]                        // nobody has worked there yet
    [InlineData("garden_1", false)]
    [InlineData("json_StoryNormalStage_1_6", true)]     // the ticket itself says that it cannot be used yet
    [InlineData("ReleaseAllStage", false)]
    [InlineData("NoReleaseAllStage", true)]
    [InlineData("", true)]
    public void SomeThingsWaitForTheirLevel(string condition, bool expected)
    {
        UserInfoManager.Save_UserInfo(new Json_UserInfo { Lv = 7 }, isRankUp: false, sync: false);
        PPManager.SetString(PPKey.json_TimeJob_SpotData("kitchen"), """{"Lv":3}""");
        Assert.Equal(expected, IsShown(new ShopData { ItemGroup = "4", StoreID = "x", ReleaseCondition = condition }));
    }

    [Theory]
    [InlineData(enumSaleType.DesignatedSalesPeriod, "2026/06/21 12:00-2026/06/22 12:00", 0, true)]
    [InlineData(enumSaleType.DesignatedSalesPeriod, "2026/06/21 12:00-2026/06/22 12:00", 24, false)]
    [InlineData(enumSaleType.DesignatedSalesPeriod, "2026/06/21 12:00-2026/06/22 12:00", -1, false)]
    [InlineData(enumSaleType.StartGameTime, "72:00:00", 23, true)]      // the player started two days ago
    [InlineData(enumSaleType.StartGameTime, "72:00:00", 24, false)]
    [InlineData(enumSaleType.RegularSales, "", 9999, true)]
    public void OffersHaveTheirTime(enumSaleType kind, string dates, int hours, bool expected)
    {
        PPManager.SetString(PPKey.string_UserCreate_Time, "06/19/2026 12:00:00.0000");
        Assert.Equal(expected, IsShown(new ShopData { ItemGroup = "0", StoreID = "x", SaleType = kind, SaleLimitDates = dates }, hours));
    }

    [Fact]
    public void AnOfferOfADayBeginsWhenItIsFirstSeen()
    {
        var row = new ShopData { ItemGroup = "1", StoreID = "x", BuyLimit = 1, SaleType = enumSaleType.HoursAfterConditions, SaleLimitDates = "24:00:00" };
        PurchaseManager.Create_StoreDataJson([row], sync: false);
        Assert.True(IsShown(row, 5));
        Assert.True(IsShown(row, 28));
        Assert.False(IsShown(row, 29));
    }

    [Theory]
    [InlineData(1, 1, "storykey_1")]
    [InlineData(0, 1, "storykey_1 storykey_2")]
    [InlineData(0, 0, "storykey_1 storykey_2 storykey_3")]
    public void TheDearerKeyComesWhenTheCheaperIsGone(int first, int second, string shown)
    {
        ShopData[] keys = [.. Enumerable.Range(1, 3).Select(number => new ShopData { ItemGroup = "5", StoreID = $"storykey_{number}", BuyLimit = 1 })];
        PurchaseManager.Create_StoreDataJson(keys, sync: false);
        new StoreData_Json { Stock = first }.Save(keys[0], sync: false);
        new StoreData_Json { Stock = second }.Save(keys[1], sync: false);
        var shelves = new ShopShelves();
        shelves.Fill(keys);
        shelves.KeepLadder();
        Assert.Equal(shown, string.Join(' ', shelves[5].Select(row => row.StoreID)));
    }

    /// <summary>The shop's table: limited offers do not remain as dead buttons, and everything that is sold gives something that exists.</summary>
    [Fact]
    public void WhatIsSoldExists()
    {
        foreach (ShopData row in PurchaseManager.Instance!.mDetails_Purchase.Concat(PurchaseManager.Instance.mDetails_Exchange))
        {
            if (row.BuyLimit != ShopData.Unlimited)
                Assert.True(row.AfterPurchase is enumAfterPurchase.Soldout or enumAfterPurchase.Delete, row.StoreID);
            if (row.Payment == enumPaymentType.StoryKey)
                Assert.Equal(ShopData.ReleaseAllStage, row.ReleaseCondition);       // otherwise the player could spend keys that he needs for the story
            using (Bundle pictures = Bundle.Open(Path.Combine(Assets.Folder, "bundles", $"shop_banner_{row.ItemGroup}")))
                Assert.Contains($"shop/AtlasShop_Banner_{row.ItemGroup}/{row.ItemImage}", pictures.SpriteNames);
            foreach (string key in row.DictionaryItemsGet.Keys)
                Assert.True(key.StartsWith("home_", StringComparison.Ordinal) || ShopItem_CellView.Get_ItemAppName(key) is not null, $"{row.StoreID} gives {key}");
        }
    }

    /// <summary>If the player wants more of an item, he is led to tabs that sell it.</summary>
    [Fact]
    public void TheTabsForMoreOfAnItemSellIt()
    {
        string sheet = File.ReadAllText(Path.Combine(WholeContent.Root, "content/sheets/TC/CSV/shop/InventoryList.tsv"));
        foreach (InventoryList thing in TextLoader.ParseFromTextAsset<InventoryList>(sheet, skipHeader: false).Where(thing => thing.PopupType is 1 or 3))
        {
            IEnumerable<string> tabs = thing.TabGroup.Split(',').Take(thing.PopupType == 1 ? 2 : 1);         // type 3 is only sold by 穀雨
            Assert.All(tabs, tab => Assert.Contains(PurchaseManager.Instance!.mDetails_Purchase.Concat(PurchaseManager.Instance.mDetails_Exchange),
                row => row.ItemGroup == tab && PurchaseManager.BelongingsOf(row).Any(gift => gift.Id == thing.ItemID)));
        }
    }

    [Theory]
    [InlineData(980, 10, 10_000, 100, -1, 1)]           // the maximum is below a thousand keys
    [InlineData(979, 10, 10_000, 100, -1, 2)]
    [InlineData(0, 1, 10_000, 100, 3, 3)]
    [InlineData(0, 1, 250, 100, -1, 2)]
    [InlineData(0, 1, 100, 100, -1, 1)]
    public void AsManyAsOneCanPayAndCarry(int has, int gives, int purse, int price, int limit, int expected)
    {
        var choice = new UnitChoice(1, limit < 0 ? StoryKeyManager.MAX_POSSESSION : limit, gives, has, StoryKeyManager.MAX_POSSESSION, price, purse);
        Assert.Equal(expected, choice.Maximum().Count);
        Assert.False(choice.Maximum().CanHaveMore);
        for (int i = 0; i < 10; i++)
            choice = choice.More();
        Assert.Equal(expected, choice.Count);
    }

    /// <summary>The last item may save more time than is left.</summary>
    [Theory]
    [InlineData(AppItemKey.appitem_gingerale_drink, 25, 5, 3, "00:00:00")]
    [InlineData(AppItemKey.appitem_gingerale_drink, 20, 5, 3, "00:00:00")]
    [InlineData(AppItemKey.appitem_gingerale_drink, 95, 2, 2, "01:15:00")]
    [InlineData(AppItemKey.appitem_gingerale_candy, 3, 1, 1, "00:02:00")]
    public void TimeIsSavedByThings(string item, int minutes, int held, int expected, string left)
    {
        AppItemMnager.AddItemValue(item, held, sync: false);
        UseMultipleItems picker = Template.Of("UseMultipleItems").Create(Canvas).Get<UseMultipleItems>()!;
        bool isChosen = true;
        picker.Init_TimeSavings(item, TimeSpan.FromMinutes(minutes), chosen => isChosen = chosen);
        Assert.False(isChosen);
        picker.Btn_Event_Click(10);
        Assert.Equal((expected, true, left), (picker.ValueCount, isChosen, picker.Node.Part<Text>("Footer_Add/Value_02/Text").Value));
        picker.Btn_Event_Click(-10);
        Assert.Equal(0, picker.ValueCount);
    }

    private static bool IsShown(ShopData row, int hours = 0)
    {
        var shelves = new ShopShelves();
        shelves.Fill([row]);
        shelves.KeepReached();
        shelves.KeepForStory(areAllOpen: false);
        shelves.KeepOffered(Noon.AddHours(hours), areAllOpen: false);
        return shelves[row.Tab].Count == 1;
    }
}
