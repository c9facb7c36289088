// These members work, but the game itself does not call them.

namespace Game.Player;

public static partial class StoryKeyManager
{
    public enum CheckMode
    {
        /// <summary>Given and bought ones together.</summary>
        NoTarget = 0,
        Free = 1,
        Purchase = 2,
    }

    public static int GetMinutesToRecovery => (int)KeyRefill.Each.TotalMinutes;

    /// <summary>True if the stock stays within the limits after this change.</summary>
    public static bool CheckMinOrMaxOverPossession(int count, CheckMode mode)
    {
        json_StoryKey keys = GetStoryKey;
        return MinOrMaxOverPossession(count + mode switch
        {
            CheckMode.Free => keys.StockFree,
            CheckMode.Purchase => keys.StockPurchase,
            _ => keys.Stock,
        });
    }

    /// <summary>For tests: logs the stock, and spends one key of each kind.</summary>
    public static void Sample()
    {
        json_StoryKey keys = GetStoryKey;
        Log.Note($"Story keys: {keys.StockFree} free, {keys.StockPurchase} bought, {keys.TimeKey} refilling.");
        StoryKeyUpdate_Free(-1, sync: true);
        StoryKeyUpdate_Purchase(-1, report: true);
        StoryKeyUpdate_Time(new DateTime(2021, 11, 10), -1, report: true);
    }
}
