using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// What a question to the servers may do to the player. What he has not asked for never holds him: it runs by <see cref="Background"/>, fails in silence,
/// and is tried later. What he waits for he can leave.
/// </summary>
public static class Shore
{
    private const float PatientSeconds = 1f;
    private const float WayBackSeconds = 3f;
    public const double BriefSeconds = 5;

    /// <summary>
    /// Waits for an answer without which the player's step makes no sense. After a moment he sees that, and a little later he may turn back: then nobody waits
    /// for the answer any more, though it may still come.
    /// </summary>
    /// <param name="question">What is asked, to its end.</param>
    /// <param name="endsWithPlayer">It stops when he turns back, and undoes in a "finally" what it has begun.</param>
    public static IEnumerator WaitFor(IEnumerator question, bool endsWithPlayer = false)
    {
        Routine answer = Background.Run(question);
        using IDisposable taps = Taps.Block();
        yield return Within(PatientSeconds);
        if (answer.IsOver)
            yield break;
        LoadingView view = AppScene.instance!.ShowConnectingView(background: false, black: true);
        try
        {
            yield return Within(WayBackSeconds);
            if (answer.IsOver)
                yield break;
            bool hasTurnedBack = false;
            view.OfferWayBack(() => hasTurnedBack = true);
            taps.Dispose();
            yield return Waits.Until(() => answer.IsOver || hasTurnedBack || !view.Exists());
            if (endsWithPlayer)
                answer.Stop();
        }
        finally
        {
            AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        }

        IWait Within(float seconds)
        {
            double end = Clock.Time + seconds;
            return Waits.Until(() => answer.IsOver || Clock.Time >= end);
        }
    }

    /// <summary>Waits a moment for what makes a screen richer. The screen goes on without it.</summary>
    public static IEnumerator WaitBriefly(IEnumerator question)
    {
        Routine answer = Background.Run(question);
        yield return new _WaitUntil(() => answer.IsOver, () => { }, BriefSeconds);
    }
}
