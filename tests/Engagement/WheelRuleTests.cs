using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>The prizes of the wheel, and how often it can be turned.</summary>
public sealed class WheelRuleTests : InterfaceTest
{
    private const int Slots = 8;

    private static readonly DateTime Morning = new(2026, 12, 31, 10, 0, 0);

    public WheelRuleTests() => PPManager.Sync = null;

    [Theory]
    [InlineData("11:59:59", "2026-12-31 12:00")]
    [InlineData("12:00:00", "2027-01-01 00:00")]
    [InlineData("00:00:00", "2026-12-31 12:00")]
    public void HalfDaysEndAtNoonAndAtMidnight(string time, string end) =>
        Assert.Equal(DateTime.Parse(end), RouletteRecord.EndOfHalfDay(Morning.Date + TimeSpan.Parse(time)));

    [Fact]
    public void ItTurnsOnceEachHalfDay()
    {
        RouletteRecord.Check(Morning);
        Assert.True(RouletteRecord.IsFree);
        RouletteRecord.Pay(AppItemKey.appitem_coin, 300);
        foreach ((double hours, bool isFree) in new[] { (1.0, false), (2.0, false), (2.01, true) })
        {
            RouletteRecord.Check(Morning.AddHours(hours));
            Assert.Equal(isFree, RouletteRecord.IsFree);
        }
        RouletteRecord.Pay(AppItemKey.appitem_coin, 300);
        RouletteRecord.Check(Morning.AddHours(13.9));
        Assert.False(RouletteRecord.IsFree);
        RouletteRecord.Check(Morning.AddHours(14.1));
        Assert.Equal((true, 600), (RouletteRecord.IsFree, CoinManager.GetCoinSumValue));
    }

    /// <summary>The device's date was a month ahead and is correct again. The wheel counts as turned in the current half day.</summary>
    [Fact]
    public void AFutureHalfDayCountsAsTheCurrentOne()
    {
        RouletteRecord.Check(Morning.AddDays(30));
        RouletteRecord.Pay(AppItemKey.appitem_coin, 300);
        foreach ((double hours, bool isFree) in new[] { (0.0, false), (2.0, false), (2.01, true) })
        {
            RouletteRecord.Check(Morning.AddHours(hours));
            Assert.Equal(isFree, RouletteRecord.IsFree);
        }
    }

    /// <summary>If the player closes the wheel or the game, the prize that was drawn is still there.</summary>
    [Fact]
    public void WhatIsDrawnStaysUntilItIsPaid()
    {
        var chance = new Random(1);
        Roulette_Mng.RewardListValue[] rows = Rows(10, 10, 10, 10, 10, 10, 10, 10);
        RouletteDraw first = RouletteRecord.Draw(rows, Slots, chance);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(first, RouletteRecord.Draw(rows, Slots, chance)));
        RouletteRecord.Pay(AppItemKey.appitem_coin, 1);
        Assert.NotEqual(first, RouletteRecord.Draw(rows, Slots, chance));
    }

    [Fact]
    public void EachPrizeWinsAsOftenAsItsLotsSay()
    {
        var chance = new Random(1);
        Roulette_Mng.RewardListValue[] rows = Rows(0, 3, 0, 0, 1, 0, 0, 0, 100);                // there is no slot for the ninth
        RouletteDraw[] draws = [.. Enumerable.Range(0, 4000).Select(_ => RouletteDraw.None.Complete(rows, Slots, chance))];
        Assert.Equal([1, 2, 3, 4, 5], draws.Select(draw => draw.Set).Distinct().Order());
        Assert.Equal([1, 4], draws.Select(draw => draw.Slot).Distinct().Order());
        Assert.InRange(draws.Count(draw => draw.Slot == 1), 2850, 3150);
        Assert.Equal("3_6", RouletteDraw.PrizesOf(rows, 3, Slots)[5].Index);
    }

    /// <summary>Coins and story keys beyond the player's maximum are lost; everything else is paid in full.</summary>
    [Theory]
    [InlineData(AppItemKey.appitem_storykey, 2, 2)]
    [InlineData(AppItemKey.appitem_storykey, 1000, 0)]
    [InlineData(AppItemKey.appitem_coin, CoinManager.MAX_POSSESSION, CoinManager.MAX_POSSESSION)]
    [InlineData(AppItemKey.appitem_bell_gold, 1, 1)]
    [InlineData(AppItemKey.appitem_piece, 5, 5)]
    public void APrizeGoesWhereItBelongs(string item, int count, int expected)
    {
        RouletteRecord.Pay(item, count);
        Assert.Equal(expected, Held(item));
    }

    /// <summary>Wherever it is when it is stopped, the wheel ends at the right prize, without turning back and without taking too long.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(301)]
    public void TheWheelRestsWhereItShall(int stepsBefore)
    {
        for (int goal = 0; goal < 360; goal += 45)
        {
            var spin = new RouletteSpin(angle: 0f, slowDownSpeed: 0.98f);
            for (int i = 0; i < stepsBefore; i++)
                spin.Step();
            Assert.True(spin.isPlaying);
            spin.Stop(goal);
            int steps = 0;
            for (float last = spin.Angle; spin.isPlaying; last = spin.Angle, steps++)
            {
                spin.Step();
                Assert.InRange(last - spin.Angle, 0f, 30f);
            }
            Assert.InRange(steps, 30, 180);
            Assert.Equal(0f, MathF.IEEERemainder(spin.Angle - goal, 360f), 0.5f);
        }
    }

    private static int Held(string item) => item switch
    {
        AppItemKey.appitem_coin => CoinManager.GetCoinSumValue,
        AppItemKey.appitem_storykey => StoryKeyManager.GetStoryKey.StockFree,
        AppItemKey.appitem_piece => GachaMedalManager.GetGachaMedalValue,
        _ => AppItemMnager.GetItemData(item)!.HaveValue!.Value,
    };

    /// <summary>Five sets of rows with the same chances.</summary>
    private static Roulette_Mng.RewardListValue[] Rows(params int[] chances) =>
    [
        .. from set in Enumerable.Range(1, 5)
           from slot in Enumerable.Range(0, chances.Length)
           select new Roulette_Mng.RewardListValue { Index = $"{set}_{slot + 1}", Reward_Item = AppItemKey.appitem_coin, Reward_Value = "1", Reward_Chance = $"{chances[slot]}" },
    ];
}
