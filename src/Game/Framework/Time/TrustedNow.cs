using System.Collections;

namespace Game.Framework;

/// <summary>The trusted time as a step of a routine.</summary>
public static class TrustedNow
{
    /// <summary>Waits for the answer; none when there is no time.</summary>
    public static IEnumerator Read(Action<DateTime?> then, bool forceGet = true)
    {
        if (NTPTimeManager.Instance is not { } manager)
        {
            then(null);
            yield break;
        }
        yield return Waits.For(done => manager.GetNow(time =>
        {
            done();
            then(time);
        }, forceGet));
    }
}
