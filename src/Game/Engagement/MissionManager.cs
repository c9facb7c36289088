using Game.Framework;

namespace Game.Engagement;

public sealed class MissionManager : Component
{
    private const int DayBegins = 5;

    /// <summary>Begins a new day's missions when the day has turned. The work happens later.</summary>
    public static void CheckDayChanged()
    {
    }

    /// <summary>Counts what the player has done, over his whole life on board.</summary>
    public static void AddMissionCount(enumMissionPlace place, int count, bool sync)
    {
        string key = $"int_Mission_{place}";
        PPManager.SetInt(key, PPManager.GetInt(key) + count, autoSync: sync);
    }

    /// <summary>Whether a day has begun, at five in the morning, since the time saved under this key. It has when none is saved.</summary>
    public static bool CheckResetDate(string key, DateTime now) =>
        PPManager.GetDataTime(key) is not { } last || now >= last.AddHours(-DayBegins).Date.AddDays(1).AddHours(DayBegins);

    /// <summary>The word behind a number of these: coins and tickets are counted otherwise than other things.</summary>
    public static string GetUnit(string itemId)
    {
        bool isFlat = itemId is AppItemKey.appitem_adskip or AppItemKey.appitem_piece
            || itemId.Contains("ticket", StringComparison.Ordinal) || itemId.Contains("coin", StringComparison.Ordinal);
        return GlobalText.Get_Common(isFlat ? "App_Item_Unit_2" : itemId.Contains("storykey", StringComparison.Ordinal) ? "App_Item_Unit_3" : "App_Item_Unit_1");
    }
}
