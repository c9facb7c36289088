using Game.Framework;
using Game.MiniGame;
using Xunit.Abstractions;

namespace Tests;

/// <summary>
/// The income of a player who visits the cabin twice a day for thirty days, sweeps for a while and empties the basket. The table is printed with the test.
/// </summary>
public sealed class CabinBalanceTests(ITestOutputHelper output) : InterfaceTest
{
    private const int Days = 30;
    private const int VisitMinutes = 12;

    [Fact]
    public void AMonthInTheCabin()
    {
        PPManager.Sync = null;
        TapJobGame_MainManager.SelectCleaningMode = enumCleaningMode.Manual;
        var sweeper = new Sweeper(Canvas.Add<TapJobGame_MainManager>(cabin => cabin.Enabled = false));
        double coinsOfFirstDay = 0;
        for (int day = 1; day <= Days; day++)
        {
            int before = sweeper.Coins;
            for (int visit = 0; visit < 2; visit++)
                sweeper.Visit(VisitMinutes, away: day == 1 && visit == 0 ? TimeSpan.Zero : TimeSpan.FromHours(11));
            double coinsAMinute = (sweeper.Coins - before) / (2.0 * VisitMinutes);
            if (day == 1)
                coinsOfFirstDay = coinsAMinute;
            output.WriteLine($"day {day,2}: rank {sweeper.Rank,2}, {sweeper.Coins - before,4} coins, {coinsAMinute:F0} a minute");
        }
        output.WriteLine(string.Join(", ", sweeper.MinutesUntil.Where(rank => rank.Key is 2 or 5 or 10 or 20).Select(rank => $"rank {rank.Key} after {rank.Value:F0} minutes")));
        Assert.InRange(sweeper.MinutesUntil[2], 0.5, 2.1);
        Assert.InRange(sweeper.MinutesUntil[10], 45, 75);
        Assert.InRange(coinsOfFirstDay, 25, 50);
    }
}
