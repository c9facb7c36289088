using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>What an advert pays for.</summary>
public enum enumRewardAdType
{
    Minigame = 0,
    Roulette = 1,
    Answer = 2,
}

public enum MovieAdsStatus
{
    /// <summary>The player has watched it to the end, and gets the reward.</summary>
    Finished = 0,

    /// <summary>No advert is available.</summary>
    Failed = 1,
    Started = 2,

    /// <summary>The player has closed it early.</summary>
    Closed = 3,
}

/// <summary>Shows adverts, and reports whether the player has watched one to its end. The reward is up to the caller.</summary>
public sealed class TulmarAdsManager : ExtendedBehaviour
{
    private static readonly Singleton<TulmarAdsManager> One = new();

    /// <summary>True if the current advert has been watched to its end.</summary>
    public bool isFinished;

    private Action<MovieAdsStatus>? _callBack;
    private string _scene = "";

    public static TulmarAdsManager? Instance => One.Instance;

    /// <summary>Set it before requesting an advert, and clear it after the reward or when leaving: in another scene nothing waits for it any more.</summary>
    public Action<MovieAdsStatus>? MovieAdsCallBack
    {
        get => _scene == Scenes.Active ? _callBack : null;
        set => (_callBack, _scene) = (value, Scenes.Active);
    }

    public void PlayMovieAds(enumRewardAdType type)
    {
        isFinished = false;
        Get<GoogleMobileAdsManager>()!.UserChoseToWatchAd((int)type);
    }

    /// <summary>Notifies the caller. The end of an advert is only recorded, and reported when it has closed.</summary>
    internal void CallDelegate(MovieAdsStatus status)
    {
        if (status == MovieAdsStatus.Finished)
        {
            isFinished = true;
            return;
        }
        if (status == MovieAdsStatus.Closed && isFinished)
        {
            isFinished = false;
            status = MovieAdsStatus.Finished;
        }
        MovieAdsCallBack?.Invoke(status);
    }

    protected override void OnCreated() => One.Claim(this);
}
