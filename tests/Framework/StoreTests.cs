namespace Tests;

public sealed class StoreTests() : WorldTest(OpenGame())
{
    private const string Candy = AppItemKey.appitem_gingerale_candy;
    private const int Most = 999999999;

    [Theory]
    [InlineData(4, 2, 3, 3, 0)]                 // bought ones are used first
    [InlineData(4, 2, 7, 4, 2)]                 // too few: nothing changes
    [InlineData(4, 2, 1, 4, 1)]
    [InlineData(4, 0, 4, 0, 0)]
    public void ItemsAreSpent(int free, int bought, int removed, int freeLeft, int boughtLeft)
    {
        AppItemMnager.AddItemValue(Candy, free, sync: false);
        AppItemMnager.AddItemValue(Candy, bought, sync: false, enumItemPurchaseType.Purchase);
        AppItemMnager.RemoveItemValue(Candy, removed, sync: false);
        json_HaveItem stock = AppItemMnager.GetHaveItemData($"int_{Candy}");
        Assert.Equal((freeLeft, boughtLeft), (stock.StockFree, stock.StockPurchaseAndroid));
    }

    [Fact]
    public void HeldAmountsStayWithinTheirBounds()
    {
        AppItemMnager.AddItemValue(Candy, Most - 4, sync: false);
        AppItemMnager.AddItemValue(Candy, 10, sync: false);
        AppItemMnager.AddItemValue(Candy, -10, sync: false);
        AppItemMnager.AddItemValue("nobody_knows_this", 10, sync: false);
        Assert.Equal(Most, AppItemMnager.GetItemData(Candy)!.HaveValue);
        CoinManager.CoinKeyUpdate_Free(5, sync: false);
        CoinManager.CoinKeyUpdate_Free(-10, sync: false);
        CoinManager.CoinKeyUpdate_Free(Most, sync: false);
        Assert.Equal(5, CoinManager.GetCoinSumValue);
        Assert.False(CoinManager.CheckMinOrMaxOverPossession(Most, CoinManager.CheckMode.NoTarget));
    }

    [Theory]
    [InlineData(2, enumItemPurchaseType.Free, 3, 4)]
    [InlineData(7, enumItemPurchaseType.Free, 0, 2)]
    [InlineData(2, enumItemPurchaseType.Purchase, 5, 2)]
    [InlineData(99, enumItemPurchaseType.Purchase, 5, 0)]
    [InlineData(-1, enumItemPurchaseType.Free, 5, 4)]
    public void GivenStonesGoFirst(int removed, enumItemPurchaseType type, int freeLeft, int boughtLeft)
    {
        AppItemMnager.AddStone(5, 4);
        AppItemMnager.AddStone(-1, 4);
        AppItemMnager.RemoveStone(removed, type);
        Assert.Equal(new StoneData(freeLeft, boughtLeft), AppItemMnager.StoneQtyGetValue);
    }

    [Fact]
    public void ExperienceRaisesTheRankAsFarAsItLeads()
    {
        int rank = 1;
        int exp = 0;
        Assert.False(UserInfoManager.UserAddExp(ref rank, ref exp, UserInfoManager.UserInfoTable[2].RankExp - 1));
        Assert.True(UserInfoManager.UserAddExp(ref rank, ref exp, UserInfoManager.UserInfoTable[4].RankExp));
        Assert.True(rank >= 4);
        Assert.Equal((1, rank), (UserInfoManager.OldUserRank, UserInfoManager.NewUserRank));
        Assert.True(UserInfoManager.UserAddExp(ref rank, ref exp, int.MaxValue));
        Assert.Equal((100, UserInfoManager.UserInfoTable[100].RankExp), (rank, exp));
        Assert.False(UserInfoManager.UserAddExp(ref rank, ref exp, 1));
    }
}
