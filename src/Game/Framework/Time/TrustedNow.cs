using System.Collections;

namespace Game.Framework;

/// <summary>The trusted time: as a value if it is known, or for a routine that waits for it.</summary>
public static class TrustedNow
{
    /// <summary>The offset from UTC, regardless of where the player is.</summary>
    public static readonly TimeSpan Ahead = TimeSpan.FromHours(9);

    private static readonly PerWorld<(DateTime Time, double ReadAt)?> Reading = new();

    /// <summary>Null while it is unknown: in the first moments of the game, and after a pause.</summary>
    public static DateTime? Value => Reading.Value is { } read ? read.Time.AddSeconds(Clock.RealTime - read.ReadAt) : null;

    /// <summary>Converts a trusted time to the player's local time.</summary>
    public static DateTime OnOwnClock(DateTime moment) => Clock.DateAt(moment - Ahead);

    /// <summary>The same, formatted for the player.</summary>
    public static string FormatOnOwnClock(DateTime moment) => OnOwnClock(moment).ToJapaneseDate();

    /// <summary>Waits for the time. If no server answers, the last known time is continued; it is null if there was none.</summary>
    public static IEnumerator Read(Action<DateTime?> then, bool forceGet = true)
    {
        if (NTPTimeManager.Instance is not { } manager || !forceGet && Value is not null)
        {
            then(Value);
            yield break;
        }
        DateTime? read = null;
        yield return Waits.For(done => manager.GetNow(time =>
        {
            read = time;
            done();
        }, forceGet));
        then(read ?? Value);                            // not in the callback above: the calling routine may have ended by then
    }

    /// <summary>Sets the time; null discards it.</summary>
    internal static void Keep(DateTime? time)
    {
        Reading.Value = time is { } now ? (now, Clock.RealTime) : null;
        if (time is not null)
            Beginnings.MoveBack(time.Value);
    }
}
