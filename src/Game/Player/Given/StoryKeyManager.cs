// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Player;

public static partial class StoryKeyManager
{
    public enum CheckMode
    {
        /// <summary>Found and bought ones together.</summary>
        NoTarget = 0,
        Free = 1,
        Purchase = 2,
    }

    public static int GetMinutesToRecovery => (int)KeyRefill.Each.TotalMinutes;

    /// <summary>Whether the stock stays possible with this change.</summary>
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
}
