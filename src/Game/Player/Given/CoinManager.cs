// These members work, but the game itself does not call them.

namespace Game.Player;

public static partial class CoinManager
{
    public enum CheckMode
    {
        NoTarget = 0,
        Free = 1,
        Purchase = 2,
    }

    /// <summary>True if the amount stays within the limits after this change.</summary>
    public static bool CheckMinOrMaxOverPossession(int addOrRemoveValue, CheckMode checkMode)
    {
        json_CoinKey coins = GetCoinKey;
        long held = checkMode switch
        {
            CheckMode.NoTarget => coins.Total,
            CheckMode.Free => coins.StockFree,
            CheckMode.Purchase => coins.StockPurchase,
            _ => 0,
        };
        return IsPossible(held + addOrRemoveValue);
    }

    public static bool MinOrMaxOverPossession(int value) => IsPossible(value);
}
