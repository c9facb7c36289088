using Game.Framework;

namespace Tests;

public sealed class StoryKeyTests : InterfaceTest
{
    private static readonly DateTime Ten = new(2026, 6, 21, 10, 0, 0);

    private static json_StoryKey Keys => StoryKeyManager.GetStoryKey;

    [Theory]
    [InlineData(4, 288, 4, 0)]                          // a key is only there after its due time, not exactly at it
    [InlineData(4, 289, 5, null)]
    [InlineData(2, 600, 4, 576)]                        // the wait that has begun continues
    [InlineData(0, 2880, 5, null)]
    [InlineData(5, 600, 5, null)]
    public void KeysComeBackOneByOne(int had, int minutes, int has, int? beganAfter)
    {
        KeyRefill refill = new KeyRefill(had, had == 5 ? null : Ten).At(Ten.AddMinutes(minutes));
        Assert.Equal((has, beganAfter is { } began ? Ten.AddMinutes(began) : null), (refill.Keys, refill.Began));
    }

    [Fact]
    public void TheFirstKeySpentBeginsTheWait()
    {
        Assert.Equal((5, ""), (Keys.TimeKey, Keys.TimeCount));              // a new player has all keys
        StoryKeyManager.StoryKeyUpdate_Time(Ten, -1, report: true);
        Assert.Equal((4, "06/21/2026 10:00:00.0000"), (Keys.TimeKey, Keys.TimeCount));
        StoryKeyManager.StoryKeyUpdate_Time(Ten.AddHours(5), -1, report: true);
        Assert.Equal((4, "06/21/2026 14:48:00.0000"), (Keys.TimeKey, Keys.TimeCount));      // one was refilled, and is spent
    }

    [Fact]
    public void AmountsBeyondTheLimitsChangeNothing()
    {
        PPManager.SetString(PPKey.json_StoryKey, """{"TimeKey":0,"TimeCount":"06/21/2026 10:00:00.0000","StockFree":600,"StockPurchaseAndroid":395}""");
        Assert.False(StoryKeyManager.CheckMinOrMaxOverPossession(5, StoryKeyManager.CheckMode.NoTarget));
        Assert.True(StoryKeyManager.CheckMinOrMaxOverPossession(4, StoryKeyManager.CheckMode.NoTarget));
        StoryKeyManager.StoryKeyUpdate_Free(400, sync: true);
        StoryKeyManager.StoryKeyUpdate_Purchase(-397, report: true);
        StoryKeyManager.StoryKeyUpdate_Time(Ten, -1, report: true);
        StoryKeyManager.StoryKeyUpdate_Time(Ten, 1, report: true);
        StoryKeyManager.StoryKeyInit_Time();            // the game is started again; only a new player gets all keys then
        Assert.Equal(4, TakeErrors().Length);
        Assert.Equal((0, 600, 395), (Keys.TimeKey, Keys.StockFree, Keys.StockPurchase));
    }

    /// <summary>The last change of the free stock decides whether changes are sent to the server, even those of other stocks.</summary>
    [Fact]
    public void SeveralChangesAreSentTogether()
    {
        var server = new SilentServer();
        PPManager.Sync = server;
        StoryKeyManager.StoryKeyUpdate_Free(1, sync: false);
        StoryKeyManager.StoryKeyUpdate_Time(Ten, -1, report: true);
        Assert.Empty(server.Keys);
        StoryKeyManager.StoryKeyUpdate_Free(1, sync: true);
        Assert.Equal([PPKey.json_StoryKey], server.Keys);
    }
}
