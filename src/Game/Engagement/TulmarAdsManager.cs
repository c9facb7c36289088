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
    /// <summary>The player has seen all of it: the reward is his.</summary>
    Finished = 0,

    /// <summary>There is none to be seen now.</summary>
    Failed = 1,
    Started = 2,

    /// <summary>He has had enough before its end.</summary>
    Closed = 3,
}

/// <summary>
/// Shows adverts, and tells whether the player has seen one to its end. This ship has no others than her own notices, which hang in a window;
/// they come from the shore, so without a connection there are none.
/// </summary>
public sealed class TulmarAdsManager : ExtendedBehaviour
{
    private const float NoticeSeconds = 0.7f;

    private static readonly Only<TulmarAdsManager> One = new();

    /// <summary>The notice on screen has been seen to its end.</summary>
    public bool isFinished;

    public static TulmarAdsManager? Instance => One.Instance;

    /// <summary>Who asks for an advert sets this before, and clears it when he has paid out.</summary>
    public Action<MovieAdsStatus>? MovieAdsCallBack { get; set; }

    public void PlayMovieAds(enumRewardAdType type)
    {
        isFinished = false;
        if (!Network.IsReachable)
        {
            FailedToShow();
            return;
        }
        PopUp_Common window = null!;
        window = GC_PopupController.ShowPopupTemplate(Popup.M, GlobalText.Get_Common("advert_title"), Template.Of("Popups/Advert"), "btn_close", (_, _) =>
        {
            GC_PopupController.Close(window, isAll: false);
            CallDelegate(MovieAdsStatus.Closed);
        });
        window.TemplateObject!.Get<AdvertView>()!.Finished += () => CallDelegate(MovieAdsStatus.Finished);
        CallDelegate(MovieAdsStatus.Started);
    }

    protected override void OnCreated() => One.Claim(this);

    private void FailedToShow()
    {
        IDisposable block = Taps.Block();
        Wait(NoticeSeconds, () =>
        {
            block.Dispose();
            GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), GlobalText.Get_Common("No_AD"), "btn_close");
        });
        CallDelegate(MovieAdsStatus.Failed);
    }

    /// <summary>The reward comes once the advert is gone: until then its end is only remembered.</summary>
    private void CallDelegate(MovieAdsStatus status)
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
}
