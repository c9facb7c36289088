namespace Game.MiniGame;

/// <summary>The contents of the coin box after some time.</summary>
/// <param name="Minutes">Whole minutes, up to the capacity of the box.</param>
public readonly record struct CoinBox(int Minutes, int Coins, int Exp)
{
    public const int MostMinutes = 180;

    public static CoinBox After(TimeSpan elapsed, MiniGame_UserInfoTable rank)
    {
        int minutes = (int)Math.Clamp(elapsed.TotalMinutes, 0, MostMinutes);
        return new CoinBox(minutes, (int)(minutes * rank.MiningGetCoin), (int)(minutes * rank.MiningGetExp));
    }
}
