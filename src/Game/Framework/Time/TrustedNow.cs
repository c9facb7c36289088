using System.Collections;

namespace Game.Framework;

/// <summary>The trusted time: as it is known, or as a step of a routine that waits for it.</summary>
public static class TrustedNow
{
    /// <summary>So far it is ahead of UTC, wherever the player is.</summary>
    public static readonly TimeSpan Ahead = TimeSpan.FromHours(9);

    private static readonly PerWorld<(DateTime Time, double ReadAt)?> Reading = new();

    /// <summary>None while nobody has told it, as in the first moments of the game and after a pause.</summary>
    public static DateTime? Value => Reading.Value is { } read ? read.Time.AddSeconds(Clock.RealTime - read.ReadAt) : null;

    /// <summary>What the player's own clock shows at a moment of the trusted time.</summary>
    public static DateTime OnOwnClock(DateTime moment) => Clock.DateAt(moment - Ahead);

    /// <summary>The same for him to read.</summary>
    public static string Told(DateTime moment) => OnOwnClock(moment).ToJapaneseDate();

    /// <summary>Waits for the answer. When it does not come, the last one is carried on; none before the first.</summary>
    public static IEnumerator Read(Action<DateTime?> then, bool forceGet = true)
    {
        if (NTPTimeManager.Instance is not { } manager || !forceGet && Value is not null)
        {
            then(Value);
            yield break;
        }
        DateTime? told = null;
        yield return Waits.For(done => manager.GetNow(time =>
        {
            told = time;
            done();
        }, forceGet));
        then(told ?? Value);                            // here, and not there: whoever asked may have gone
    }

    /// <summary>From now on it is this; none forgets it.</summary>
    internal static void Keep(DateTime? time)
    {
        Reading.Value = time is { } now ? (now, Clock.RealTime) : null;
        if (time is not null)
            Beginnings.MoveBack(time.Value);
    }
}
