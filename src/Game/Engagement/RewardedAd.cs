using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>
/// One advert, which pays when it was looked at for long enough. No advertiser has come aboard, so it is a notice of the ship's own; it comes from the
/// shore, and without a connection there is none.
/// </summary>
public sealed class RewardedAd
{
    private const string View = "Popups/Advert";

    public event Action? FailedToLoad;

    public event Action? Opening;

    public event Action? FailedToShow;

    public event Action? UserEarnedReward;

    public event Action? Closed;

    public bool IsLoaded { get; private set; }

    public void Load()
    {
        IsLoaded = Network.IsReachable;
        if (!IsLoaded)
            FailedToLoad?.Invoke();
    }

    /// <summary>Covers the whole screen until the player closes it.</summary>
    public void Show()
    {
        if (!Network.IsReachable || ExtendedBehaviour.GC_PopupController is not { } popups)
        {
            FailedToShow?.Invoke();
            return;
        }
        IsLoaded = false;
        AdvertView view = Template.Of(View).Create(popups.GetObject_CanvasPopup).Get<AdvertView>()!;
        view.Finished += () => UserEarnedReward?.Invoke();
        view.Closed += () => Closed?.Invoke();
        Opening?.Invoke();
    }
}
