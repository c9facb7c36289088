using Game.MiniGame;

namespace Tests.MiniGame;

/// <summary>The pay for a completed job.</summary>
public sealed class JobWagesTests
{
    private static readonly TimeJobGame_DropData[] Levels =
        [.. Enumerable.Range(1, 10).Select(level => new TimeJobGame_DropData { SpotRequiredExp = 100 * level, SpotAddExp = 10 * level })];

    private static readonly TimeJobGame_CollectionData[] Pieces = [.. Enumerable.Range(1, 4).Select(i => new TimeJobGame_CollectionData { ID = $"bar_Collection0{i}", Rarity = $"{i}" })];
    private static readonly TimeJobGame_ArchiveData[] Scenes = [.. Enumerable.Range(1, 2).Select(i => new TimeJobGame_ArchiveData { ID = $"bar_Archive0{i}", Rarity = "1" })];

    /// <summary>The gauge of a level ends where the next level begins, which can only be reached by a renovation.</summary>
    [Theory]
    [InlineData(1, 1, 0, 10)]
    [InlineData(1, 1, 95, 100)]
    [InlineData(3, 3, 300, 300)]
    [InlineData(4, 2, 310, 330)]                         // the place was renovated meanwhile: the job pays according to the level at which it began
    [InlineData(9, 9, 850, 900)]
    [InlineData(10, 9, 900, 900)]
    public void APlaceLearnsUpToTheEndOfItsLevel(int level, int jobLevel, int before, int after) =>
        Assert.Equal(after, Pay(new Json_TimeJob_Reward(), new json_TimeJob_SpotData { Lv = level, Exp = before }, jobLevel).Spot.Exp);

    [Fact]
    public void WhatThePlayerHasAlreadyBecomesCoins()
    {
        JobWages wages = Pay(new Json_TimeJob_Reward
        {
            CoinReward = 1183,
            CoinBonus = [Find(30), Find(12)],
            Collection = [Find("bar_Collection01"), Find("bar_Collection02"), Find("bar_Collection03"), Find("bar_Collection02"), Find("bar_Collection09")],
            Archive = [Find("bar_Archive02"), Find("bar_Archive01")],
            Item = [Find("tea"), Find("bell"), Find("tea")],
        }, new json_TimeJob_SpotData { Collection = "1010", Archive = "2" });
        Assert.Equal(1203, wages.TimeCoin);              // after one tap
        Assert.Equal(42 + 50 + 300 + 100 + 50, wages.BonusCoin);
        Assert.Equal(("1110", "21"), (wages.Spot.Collection, wages.Spot.Archive));
        Assert.Equal([("bar_Collection02", 2), ("bar_Archive02", 2)], wages.NewFinds);
        Assert.Equal(
            ["TimeCoin 1203", "BonusCoin 42", "bar_Collection01 50-", "bar_Collection02 0", "bar_Collection03 300-", "bar_Collection02 100-",
                "bar_Archive02 0", "bar_Archive01 50-", "tea 2", "bell 1"],
            wages.Icons.Select(icon => $"{icon.ID} {icon.Value}{(icon.isNewGet ? "" : "-")}"));
    }

    [Fact]
    public void AnHourWithoutAnyFindPaysItsTimeAlone() => Assert.Equal("TimeCoin", Assert.Single(Pay(new Json_TimeJob_Reward(), new json_TimeJob_SpotData()).Icons).ID);

    private static JobWages Pay(Json_TimeJob_Reward reward, json_TimeJob_SpotData spot, int jobLevel = 1)
    {
        var wages = new JobWages(new Json_TimeJob_Playing { SpotLv = jobLevel, ManualAssistCoin = 20 }, reward, spot, Levels, Pieces, Scenes);
        wages.WorkOut();
        return wages;
    }

    private static Json_TimeJob_AddReward<T> Find<T>(T reward) => new() { Reward = reward };
}
