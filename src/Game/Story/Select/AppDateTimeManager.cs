using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>When the next story key comes back.</summary>
public static class AppDateTimeManager
{
    private static readonly TimeSpan Recovery = TimeSpan.FromMinutes(288);
    private static readonly PerWorld<(DateTime? Due, int TimeKeys)> Here = new();

    /// <summary>The time keys as last seen.</summary>
    public static int StoryTimeKeyValue => Here.Value.TimeKeys;

    public static void SetRecoveryTime(json_StoryKey? record = null)
    {
        record ??= StoryKeyManager.GetStoryKey;
        bool isWaiting = DateTime.TryParseExact(record.TimeCount, PPManager.DateText, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime began);
        Here.Value = (isWaiting ? began + Recovery : null, record.TimeKey);
    }

    /// <summary>The countdown; empty when nothing is awaited or the time is not known.</summary>
    public static string GetRecoveryTime()
    {
        if (NTPTime.NowTime is not { } now || Here.Value.Due is not { } due)
            return "";
        TimeSpan left = due > now ? due - now : TimeSpan.Zero;
        return string.Create(CultureInfo.InvariantCulture, $"倒數:{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}");
    }
}
