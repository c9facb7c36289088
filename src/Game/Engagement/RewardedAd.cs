using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>
/// An advert that pays when it was watched long enough. There are no advertisers, so it is a notice by the ship's crew. Like any advert, it is not available
/// without a network.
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

    /// <summary>Shows it in full screen until the player closes it.</summary>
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
