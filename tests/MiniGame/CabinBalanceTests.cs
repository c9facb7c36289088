using Game.Framework;
using Game.MiniGame;
using Xunit.Abstractions;

namespace Tests;

/// <summary>What somebody earns who looks in twice a day for thirty days, sweeps for a while and empties the basket. The table is printed with the test.</summary>
public sealed class CabinBalanceTests : InterfaceTest
{
    private const int Days = 30;
    private const int VisitMinutes = 12;
    private const int PieceOfACard = 300;
    private static readonly string[] Pieces = ["trash", "trash_r", "trash_sr"];
    private static readonly TimeSpan BetweenVisits = TimeSpan.FromHours(11);

    private readonly ITestOutputHelper _output;
    private readonly TapJobGame_MainManager _cabin;
    private int _rank = 1;
    private int _exp;
    private int _coins;
    private double _minutes;

    public CabinBalanceTests(ITestOutputHelper output)
    {
        _output = output;
        PPManager.Sync = null;
        _cabin = Canvas.Add<TapJobGame_MainManager>(cabin => cabin.Enabled = false);
        TapJobGame_MainManager.SelectCleaningMode = enumCleaningMode.Manual;
    }

    [Fact]
    public void AMonthInTheCabin()
    {
        var minutesUntil = new Dictionary<int, double>();
        double coinsOfFirstDay = 0;
        for (int day = 1; day <= Days; day++)
        {
            int before = _coins;
            for (int visit = 0; visit < 2; visit++)
                Visit(isFirst: day == 1 && visit == 0, minutesUntil);
            double coinsAMinute = (_coins - before) / (2.0 * VisitMinutes);
            if (day == 1)
                coinsOfFirstDay = coinsAMinute;
            _output.WriteLine($"day {day,2}: rank {_rank,2}, {_coins - before,4} coins, {coinsAMinute:F0} a minute");
        }
        _output.WriteLine(string.Join(", ", minutesUntil.Where(rank => rank.Key is 2 or 5 or 10 or 20).Select(rank => $"rank {rank.Key} after {rank.Value:F0} minutes")));
        Assert.InRange(minutesUntil[2], 0.5, 2.1);
        Assert.InRange(minutesUntil[10], 45, 75);
        Assert.InRange(PieceOfACard / coinsOfFirstDay, 6, 12);           // minutes
    }

    private void Visit(bool isFirst, Dictionary<int, double> minutesUntil)
    {
        double end = _minutes + VisitMinutes;
        if (!isFirst)
        {
            CoinBox box = CoinBox.After(BetweenVisits, UserInfoManager.UserInfoTable[_rank]);
            Earn(box.Exp, box.Coins, minutesUntil);
            for (int piece = 0; piece < MiniGameEx.MAX_TRASH_COUNT; piece++)
                Sweep(minutesUntil);
        }
        while (_minutes < end)
        {
            UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = _rank, Exp = _exp });
            _cabin.UpdateLvBonus();
            _minutes += _cabin.GetTrashCreateTimer() / 60;
            Sweep(minutesUntil);
        }
    }

    private void Sweep(Dictionary<int, double> minutesUntil)
    {
        (int exp, int coins) = _cabin.GetDropCoinAndGetExp(Pieces[_cabin.GetTrashRarity()]);
        Earn(exp, coins, minutesUntil);
    }

    private void Earn(int exp, int coins, Dictionary<int, double> minutesUntil)
    {
        _coins += coins;
        if (UserInfoManager.UserAddExp(ref _rank, ref _exp, exp))
            minutesUntil[_rank] = _minutes;
    }
}
