using Game.MiniGame;

namespace Tests;

/// <summary>Simulates somebody with a broom, who finds and learns according to the game's own rules, without any pictures.</summary>
internal sealed class Sweeper(TapJobGame_MainManager cabin)
{
    private static readonly string[] Pieces = ["trash", "trash_r", "trash_sr"];

    private int _rank = 1;
    private int _exp;

    public int Rank => _rank;

    public int Coins { get; private set; }

    public int Swept { get; private set; }

    public double Minutes { get; private set; }

    /// <summary>How many minutes he had swept when he reached each rank.</summary>
    public Dictionary<int, double> MinutesUntil { get; } = [];

    /// <param name="away">The time since the last visit; zero for the first one.</param>
    public void Visit(double minutes, TimeSpan away)
    {
        double end = Minutes + minutes;
        if (away > TimeSpan.Zero)
        {
            CoinBox box = CoinBox.After(away, UserInfoManager.UserInfoTable[_rank]);
            Earn(box.Exp, box.Coins);
            for (int piece = 0; piece < MiniGameEx.MAX_TRASH_COUNT; piece++)
                Sweep();
        }
        while (Minutes < end)
        {
            UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = _rank, Exp = _exp });
            cabin.UpdateLvBonus();
            Minutes += cabin.GetTrashCreateTimer() / 60;
            Sweep();
        }
    }

    private void Sweep()
    {
        Swept++;
        (int exp, int coins) = cabin.GetDropCoinAndGetExp(Pieces[cabin.GetTrashRarity()]);
        Earn(exp, coins);
    }

    private void Earn(int exp, int coins)
    {
        Coins += coins;
        if (UserInfoManager.UserAddExp(ref _rank, ref _exp, exp))
            MinutesUntil[_rank] = Minutes;
    }
}
