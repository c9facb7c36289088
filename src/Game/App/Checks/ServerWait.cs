using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// How the player waits for the servers. Requests that he did not make never delay him: they run in the <see cref="Background"/>, fail silently, and are
/// repeated later. If he has to wait for one of his own, he can cancel.
/// </summary>
public static class ServerWait
{
    private const float ViewAfterSeconds = 1f;
    private const float CancelAfterSeconds = 3f;
    public const double BriefSeconds = 5;

    /// <summary>
    /// Waits for an answer that the player's action needs. After a moment a view shows that he is waiting, and a little later he can cancel. Then nothing waits
    /// for the answer any more, though it may still arrive.
    /// </summary>
    /// <param name="request">The routine with the whole request.</param>
    /// <param name="endsWithPlayer">If true, cancelling also stops the routine, which must undo in a "finally" whatever it has begun.</param>
    public static IEnumerator For(IEnumerator request, bool endsWithPlayer = false)
    {
        Routine answer = Background.Run(request);
        using IDisposable taps = Taps.Block();
        yield return Within(ViewAfterSeconds);
        if (answer.IsOver)
            yield break;
        LoadingView view = AppScene.instance!.ShowConnectingView(background: false, black: true);
        try
        {
            yield return Within(CancelAfterSeconds);
            if (answer.IsOver || !view.Exists())
                yield break;
            bool isCancelled = false;
            view.OfferWayBack(() => isCancelled = true);
            taps.Dispose();
            yield return Waits.Until(() => answer.IsOver || isCancelled || !view.Exists());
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

    /// <summary>Runs a routine whose progress the player sees. If he has waited for some seconds without being asked anything, he can cancel it.</summary>
    public static IEnumerator Cancellable(Component owner, IEnumerator steps, Action? onCancelled = null)
    {
        Routine routine = owner.Run(steps);
        LoadingView? cancelView = null;
        double since = Clock.Time;
        try
        {
            while (!routine.IsOver)
            {
                if (ExtendedBehaviour.GC_PopupController.isPopupShowing)
                {
                    since = Clock.Time;
                    Hide();
                }
                else if (cancelView is null && Clock.Time - since >= CancelAfterSeconds)
                {
                    cancelView = AppScene.instance!.ShowDownloadAssetbundleView(download: false, nowLoading: false, background: false);
                    cancelView.OfferWayBack(Cancel, besideGauge: true);
                }
                yield return null;
            }
        }
        finally
        {
            routine.Stop();
            Hide();
        }
        if (routine.HasFailed)
            onCancelled?.Invoke();                      // otherwise nothing would continue from here

        void Cancel()
        {
            routine.Stop();
            onCancelled?.Invoke();
        }

        void Hide()
        {
            if (cancelView is not null)
                AppScene.instance?.HideLoadingView(ref cancelView);
        }
    }

    /// <summary>Runs steps during which the player can only answer popups, and cancel as soon as that is offered.</summary>
    public static IEnumerator Undisturbed(Component owner, IEnumerator steps)
    {
        Routine routine = owner.Run(steps);
        IDisposable? taps = null;
        try
        {
            while (!routine.IsOver)
            {
                if (AppScene.Popup is { isPopupShowing: true } or { isPopupClosing: true } || AppScene.instance!.OffersWayBack)
                {
                    taps?.Dispose();
                    taps = null;
                }
                else
                {
                    taps ??= Taps.Block();
                }
                yield return null;
            }
        }
        finally
        {
            routine.Stop();
            taps?.Dispose();
        }
    }

    /// <summary>Waits briefly for optional details of a screen. If they do not arrive, the screen continues without them.</summary>
    public static IEnumerator Briefly(IEnumerator request)
    {
        Routine answer = Background.Run(request);
        yield return new _WaitUntil(() => answer.IsOver, () => { }, BriefSeconds);
    }
}
