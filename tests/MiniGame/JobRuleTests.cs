using Game.MiniGame;

namespace Tests.MiniGame;

/// <summary>How long a job takes, what is found during it, and how much all of it is worth.</summary>
public sealed class JobRuleTests
{
    private const int Always = 10_000;

    private static readonly CollectionSpotData Pieces = new() { Rarity_1 = ["a", "b"], Rarity_2 = ["c"], Rarity_3 = ["d"] };
    private static readonly Dictionary<string, int> Items = new() { ["none"] = 0, ["tea"] = 3, ["bell"] = 1 };

    [Theory]
    [InlineData("0", 60, 0, 3600)]
    [InlineData("001", 60, 2, 3529)]                     // as a float, a fraction is slightly smaller than written
    [InlineData("111111110", 56, 16, 2823)]
    [InlineData("111111111", 60, 20, 2880)]
    [InlineData("1221", 60, 4, 3457)]                    // only "1" counts as found
    public void FindsShortenAJob(string found, int minutes, int percent, int seconds)
    {
        var spot = new json_TimeJob_SpotData { Collection = found };
        Assert.Equal(percent, TimeJobGame_MainManager.GetPercentageToShorten(spot, inHundredths: true));
        Assert.Equal(seconds, TimeJobGame_MainManager.GetConvertedSecondsJobTime(minutes, spot));
    }

    /// <summary>The threshold for a successful try, in ten thousandths. A half is rounded to the even number.</summary>
    [Theory]
    [InlineData(0.25, 1.0, 2500)]
    [InlineData(0.25, 2.0, 5000)]
    [InlineData(0.8, 1.5, Always)]
    [InlineData(0.00005, 1.0, 0)]
    [InlineData(0.00025, 1.0, 2)]
    [InlineData(0.00035, 1.0, 4)]
    [InlineData(0.00015, 1.0, 1)]                        // the product is slightly below a half
    public void ATryIsLuckyUpToItsRate(double rate, double luck, int threshold)
    {
        var row = new TimeJobGame_DropData { Collection_DropRate = rate, Collection_MaxDropCount = 1 };
        foreach (int thrown in new[] { threshold, threshold + 1 }.Where(thrown => thrown is > 0 and <= Always))
            Assert.Equal(thrown <= threshold, Draw(row, chance: new Dice(1, thrown), luck: luck).Collection.Count == 1);     // the first throw is never used
    }

    [Theory]
    [InlineData(3529, 5, 57)]
    [InlineData(480, 5, 7)]
    [InlineData(300, 5, 5)]
    [InlineData(130, 2, 2)]                              // a job of two minutes: at its end
    public void FindsLieInsideTheJob(int seconds, int first, int last)
    {
        var row = new TimeJobGame_DropData { CoinBonus_DropRate = 1, CoinBonus_MaxDropCount = 2000, Drop_MinBonusCoin = 20, Drop_MaxBonusCoin = 23 };
        Json_TimeJob_Reward reward = Draw(row, seconds: seconds);
        Assert.Equal((first, last), (reward.CoinBonus[0].Minutes, reward.CoinBonus[^1].Minutes));
        Assert.Equal(reward.CoinBonus.OrderBy(find => find.Minutes), reward.CoinBonus);
        Assert.Equal([20, 21, 22], reward.CoinBonus.Select(find => find.Reward).Distinct().Order());
    }

    [Fact]
    public void AShortenedJobPaysForItsWholeTime() =>
        Assert.Equal(183, Draw(new TimeJobGame_DropData { JobTime = 56, Drop_1minCoin = 3.27f }, seconds: 60).CoinReward);

    [Fact]
    public void RareThingsAreFoundRarely()
    {
        var row = new TimeJobGame_DropData { Collection_DropRate = 1, Collection_MaxDropCount = 20_000, Item_DropRate = 1, Item_MaxDropCount = 20_000 };
        Json_TimeJob_Reward reward = Draw(row);
        Assert.All([("a", 0.325), ("b", 0.325), ("c", 0.25), ("d", 0.1)], piece => Near(piece.Item2, reward.Collection, piece.Item1));
        Assert.All([("none", 0), ("tea", 0.75), ("bell", 0.25)], item => Near(item.Item2, reward.Item, item.Item1));
    }

    /// <summary>Two scenes per level, each once, and none that the player has already seen.</summary>
    [Theory]
    [InlineData(3, "1100000000", "3 4 5 6")]
    [InlineData(1, "2", "2")]
    [InlineData(1, "12", "")]
    public void EachSceneHappensOnce(int level, string seen, string expected)
    {
        var row = new TimeJobGame_DropData { Archive_DropRate = 1, Archive_MaxDropCount = 30 };
        Json_TimeJob_Reward reward = Draw(row, new json_TimeJob_SpotData { Lv = level, Archive = seen });
        Assert.Equal(expected.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => $"bar_Archive0{number}"),
            reward.Archive.Select(find => find.Reward).Order());
    }

    /// <summary>If something is missing in a sheet, only this find is lost.</summary>
    [Fact]
    public void WhatThereIsNotCannotBeFound()
    {
        var row = new TimeJobGame_DropData { Collection_DropRate = 1, Collection_MaxDropCount = 500, Item_DropRate = 1, Item_MaxDropCount = 5 };
        Json_TimeJob_Reward reward = new JobDraw(row, new json_TimeJob_SpotData(), "bar", 600, 1, new CollectionSpotData { Rarity_2 = ["c"] },
            new Dictionary<string, int>(), new Random(1)).CreateDropData();
        Assert.Empty(reward.Item);
        Assert.InRange(reward.Collection.Count, 80, 170);
        Assert.All(reward.Collection, find => Assert.Equal("c", find.Reward));
    }

    private static Json_TimeJob_Reward Draw(TimeJobGame_DropData row, json_TimeJob_SpotData? spot = null, int seconds = 3600, Random? chance = null, double luck = 1) =>
        new JobDraw(row, spot ?? new json_TimeJob_SpotData(), "bar", seconds, luck, Pieces, Items, chance ?? new Random(1)).CreateDropData();

    private static void Near(double share, List<Json_TimeJob_AddReward<string>> finds, string id) =>
        Assert.InRange((double)finds.Count(find => find.Reward == id) / finds.Count, share - 0.02, share + 0.02);

    /// <summary>Returns the given numbers, and after that always the lowest.</summary>
    private sealed class Dice(params int[] throws) : Random
    {
        private int _next;

        public override int Next(int maxValue) => 0;

        public override int Next(int minValue, int maxValue) => _next < throws.Length ? throws[_next++] : minValue;
    }
}
