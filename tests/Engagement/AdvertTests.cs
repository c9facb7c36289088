using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>What is reported to the code that has requested an advert.</summary>
public sealed class AdvertTests : InterfaceTest
{
    private readonly List<MovieAdsStatus> _statuses = [];

    public AdvertTests()
    {
        ServerAddresses.Current = new ServerAddresses { TableApi = "http://127.0.0.1/" };
        Adverts.Get<GoogleMobileAdsManager>()!.CreateAndLoadRewardedAd();
    }

    private static TulmarAdsManager Adverts => TulmarAdsManager.Instance!;

    [Theory]
    [InlineData(6f, MovieAdsStatus.Finished)]
    [InlineData(4f, MovieAdsStatus.Closed)]
    public void OnlyWhoSeesItsEndIsPaid(float seconds, MovieAdsStatus expected)
    {
        Watch(6f);                                      // the previous one does not count for this one
        Watch(seconds);
        Assert.Equal([MovieAdsStatus.Started, MovieAdsStatus.Finished, MovieAdsStatus.Started, expected], _statuses);
    }

    /// <summary>The player is told at once that there is no advert. When he comes back to the game, a new one is loaded.</summary>
    [Fact]
    public void WithoutAConnectionThereIsNone()
    {
        Network.IsCut = true;
        Adverts.Get<GoogleMobileAdsManager>()!.CreateAndLoadRewardedAd();
        Pass(0.1f);
        PlayAdvert();
        Assert.Equal([MovieAdsStatus.Failed], _statuses);
        Pass(0.6f);
        Assert.False(Popups.isHavePopupShowing);
        Pass(1f);
        Assert.True(Popups.isHavePopupShowing);
        Network.IsCut = false;
        World.Focus(false);
        World.Focus(true);
        Pass(0.1f);
        _statuses.Clear();
        Watch(6f);
        Assert.Equal([MovieAdsStatus.Started, MovieAdsStatus.Finished], _statuses);
    }

    private void PlayAdvert()
    {
        Adverts.MovieAdsCallBack = _statuses.Add;
        Adverts.PlayMovieAds(enumRewardAdType.Roulette);
    }

    private void Watch(float seconds)
    {
        PlayAdvert();
        Pass(seconds);
        Tree.All<AdvertView>().Single().Btn_Close_Click();
        Pass(0.1f);
    }
}
