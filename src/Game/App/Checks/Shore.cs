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

    /// <summary>
    /// Does what the player sees under way. Whenever that keeps him for some seconds without asking him anything, he may turn back, and it stops.
    /// </summary>
    public static IEnumerator Accompany(Component owner, IEnumerator steps, Action? hasTurnedBack = null)
    {
        Routine way = owner.Run(steps);
        LoadingView? exit = null;
        double since = Clock.Time;
        try
        {
            while (!way.IsOver)
            {
                if (ExtendedBehaviour.GC_PopupController.isPopupShowing)
                {
                    since = Clock.Time;
                    Hide();
                }
                else if (exit is null && Clock.Time - since >= WayBackSeconds)
                {
                    exit = AppScene.instance!.ShowDownloadAssetbundleView(download: false, nowLoading: false, background: false);
                    exit.OfferWayBack(TurnBack, besideGauge: true);
                }
                yield return null;
            }
        }
        finally
        {
            way.Stop();
            Hide();
        }
        if (way.HasFailed)
            hasTurnedBack?.Invoke();                    // nobody would ever lead on

        void TurnBack()
        {
            way.Stop();
            hasTurnedBack?.Invoke();
        }

        void Hide()
        {
            if (exit is not null)
                AppScene.instance?.HideLoadingView(ref exit);
        }
    }

    /// <summary>Waits a moment for what makes a screen richer. The screen goes on without it.</summary>
    public static IEnumerator WaitBriefly(IEnumerator question)
    {
        Routine answer = Background.Run(question);
        yield return new _WaitUntil(() => answer.IsOver, () => { }, BriefSeconds);
    }
}
