using Game.Framework;

namespace Game.Player;

/// <summary>The player's coins.</summary>
public static partial class CoinManager
{
    public const int MAX_POSSESSION = 999999999;

    private static readonly PerWorld<bool> ExecSync = new(() => true);
    private static readonly PerWorld<int> Uncredited = new();

    /// <summary>The saved record. <see cref="SetCoinKey"/> sends it to the server if the last update was sent there.</summary>
    public static json_CoinKey GetCoinKey => PPManager.GetJson<json_CoinKey>(PPKey.json_User_Coin, isCreateNewInstance: true)!;

    public static int GetCoinSumValue => GetCoinKey.Total;

    /// <summary>Coins that the player has earned and seen, but that are not added yet.</summary>
    public static int TempCoinValue { get => Uncredited.Value; set => Uncredited.Value = value; }

    public static void SetCoinKey(json_CoinKey value) =>
        PPManager.SetJson(PPKey.json_User_Coin, value, autoSave: true, autoSync: ExecSync.Value);

    /// <summary>Gives or takes coins. Does nothing if the result is outside the limits.</summary>
    public static void CoinKeyUpdate_Free(int addOrRemoveValue, bool sync)
    {
        json_CoinKey coins = GetCoinKey;
        ExecSync.Value = sync;
        long value = (long)coins.StockFree + addOrRemoveValue;
        if (!IsPossible(value))
            return;
        coins.StockFree = (int)value;
        SetCoinKey(coins);
    }

    /// <summary>
    /// Pays the whole price, with earned coins first and bought ones for the rest. If there are too few, nothing changes and it returns false.
    /// </summary>
    public static bool Pay(int price, bool sync)
    {
        json_CoinKey coins = GetCoinKey;
        if (price < 0 || price > coins.Total)
            return false;
        ExecSync.Value = sync;
        int earned = Math.Min(coins.StockFree, price);
        coins.StockFree -= earned;
        coins.StockPurchase -= price - earned;
        SetCoinKey(coins);
        return true;
    }

    private static bool IsPossible(long value) => value is >= 0 and <= MAX_POSSESSION;
}

public sealed class json_CoinKey
{
    public int StockFree;
    public int StockPurchase;

    internal int Total => StockFree + StockPurchase;
}
