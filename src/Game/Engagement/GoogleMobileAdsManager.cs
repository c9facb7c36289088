using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Keeps adverts loaded. Their callbacks may come at any time, and are passed on in the next frame.</summary>
public sealed class GoogleMobileAdsManager : ExtendedBehaviour
{
    private const float NoticeSeconds = 0.7f;

    // Set by the scene file: the place of each advert
    public string[] adUnitId = [];

    private RewardedAd[] _adverts = [];
    private bool _isLoaded;
    private bool _isClosed;
    private bool _hasFailedToShow;
    private bool _hasFailedToLoad;

    private TulmarAdsManager Adverts => Get<TulmarAdsManager>()!;

    public void CreateAndLoadRewardedAd()
    {
        _isLoaded = false;
        _adverts = [.. adUnitId.Select(_ => new RewardedAd())];
        foreach (RewardedAd advert in _adverts)
        {
            advert.FailedToLoad += HandleRewardedAdFailedToLoad;
            advert.Opening += HandleRewardedAdOpening;
            advert.FailedToShow += HandleRewardedAdFailedToShow;
            advert.UserEarnedReward += HandleUserEarnedReward;
            advert.Closed += HandleRewardedAdClosed;
            advert.Load();
        }
        _isLoaded = true;
    }

    /// <param name="source">What the advert pays for.</param>
    public void UserChoseToWatchAd(int source)
    {
        if (_adverts is not [{ IsLoaded: true } first, ..])
        {
            FailedToShow();
            return;
        }
        first.Show();
        EventManager.Instance?.FirebaseLogEvent("ad_impression", ("ad_source", source));
    }

    protected override void OnStart() => CreateAndLoadRewardedAd();

    protected override void OnUpdate(float delta)
    {
        if (Take(ref _isClosed))
            OnClosed();
        if (Take(ref _hasFailedToShow))
            FailedToShow();
        if (Take(ref _hasFailedToLoad))
            FailedToLoad();
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus && _isLoaded && _adverts is [{ IsLoaded: false }, ..])
            CreateAndLoadRewardedAd();
    }

    private static bool Take(ref bool flag)
    {
        bool was = flag;
        flag = false;
        return was;
    }

    private void HandleRewardedAdFailedToLoad() => _hasFailedToLoad = true;

    private void HandleRewardedAdOpening() => Adverts.CallDelegate(MovieAdsStatus.Started);

    private void HandleRewardedAdFailedToShow() => _hasFailedToShow = true;

    private void HandleUserEarnedReward() => Adverts.CallDelegate(MovieAdsStatus.Finished);

    private void HandleRewardedAdClosed() => _isClosed = true;

    private void OnClosed()
    {
        CreateAndLoadRewardedAd();
        Adverts.CallDelegate(MovieAdsStatus.Closed);
    }

    private void FailedToLoad()
    {
        EventManager.Instance?.FirebaseLogEvent("ad_error");
        Adverts.CallDelegate(MovieAdsStatus.Failed);
    }

    private void FailedToShow()
    {
        IDisposable block = Taps.Block();
        Wait(NoticeSeconds, () =>
        {
            block.Dispose();
            GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), GlobalText.Get_Common("No_AD"), "btn_close");
        });
        Adverts.CallDelegate(MovieAdsStatus.Failed);
    }
}
