using System.Numerics;
using Game.App;
using Game.Framework;

namespace Tests;

/// <summary>Films over the whole screen. Whatever happens to one, the game continues, and its callback is called once.</summary>
public sealed class FilmTests : InterfaceTest
{
    private const string Watched = "int_VideoFlg_Watch_pv";
    private const float Length = 30f;

    private int _ends;

    public FilmTests()
    {
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["pv"], (_, _, _) => { });
        Pass(0.1f);
    }

    [Theory]
    [InlineData("pv", "Movie/pv", Length + 1f)]
    [InlineData("pv", "Movie/lost", 0.5f)]                          // the bundle has no such film
    [InlineData("lost", "Movie/lost", 0.5f)]
    [InlineData("ed", "", 0.5f)]
    [InlineData("pv", "C:/lost.film", 0.5f)]
    [InlineData("pv", "http://127.0.0.1:1/lost.mp4", 0f)]           // nobody listens there
    public void AFilmLeadsOnOnceHoweverItEnds(string name, string path, float seconds)
    {
        Controller_VideoPlay video = Load(name, path, mustBeSeen: false);
        for (float time = 0f; time < seconds - 0.2f; time += 0.1f)
        {
            Assert.Equal(0, _ends);
            Pass(0.1f);
        }
        SpinWait.SpinUntil(() =>                                        // the answer comes from another thread
        {
            Pass(0.02f);
            return _ends > 0;
        }, 10_000);
        Pass(1f);
        Assert.Equal((1, false, false), (_ends, AppScene.instance!.isEnableLodingView, video.MainVideoPlayer.IsPrepared));
        Assert.Equal((true, false), (video.UICamera!.Enabled, video.VideoPlayerCamera.Enabled));
    }

    [Fact]
    public void ItsFirstPictureStandsUntilItPlays()
    {
        FilmPlayer film = Load("pv", "Movie/pv", mustBeSeen: false).MainVideoPlayer;
        Pass(0.2f);
        Assert.Equal((false, "film", 0f), (film.IsPlaying, film.Node.GetBelow<Puppet>()!.Current(0)?.Name, film.Time));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void SomeFilmsCanOnlyBeSkippedByWhoeverHasSeenThem(bool mustBeSeen, bool isSeen, bool isSkipped)
    {
        PPManager.SetBool(Watched, isSeen);
        Load("pv", "Movie/pv", mustBeSeen);
        Pass(2f);
        Input.Press(0, Vector2.Zero);
        Pass(1.9f);
        Input.Release(0);
        Assert.Equal(isSkipped ? 1 : 0, _ends);
        Pass(Length);
        Assert.Equal((1, mustBeSeen), (_ends, PPManager.GetBool(Watched)));
    }

    [Fact]
    public void WithoutANetworkThePlayerDecidesAboutAFilmOnTheWeb()
    {
        Network.IsCut = true;
        Load("pv", "http://example.invalid/pv.mp4", mustBeSeen: false);
        Pass(0.6f);
        Press(PopupBtnIndex.BtnClose);                              // try again
        Pass(1f);
        Assert.Equal(0, _ends);
        Press(PopupBtnIndex.Btn1);                                  // continue without the film
        Pass(1.5f);
        Assert.Equal(1, _ends);
    }

    [Theory]
    [InlineData(PopupBtnIndex.BtnClose, 7f, 0)]
    [InlineData(PopupBtnIndex.Btn1, 0f, 1)]
    public void TheBackKeyHoldsAFilmAndAsks(PopupBtnIndex answer, float time, int ends)
    {
        Controller_VideoPlay video = Load("pv", "Movie/pv", mustBeSeen: false, startSeconds: 5f);
        Pass(1.5f);
        Input.Key("Escape", isDown: true);
        Pass(9f);
        Assert.Equal(6f, video.MainVideoPlayer.Time, 0.1f);
        Press(answer);
        Pass(1.8f);
        Assert.Equal((time, ends), (MathF.Round(video.MainVideoPlayer.Time), _ends));
    }

    private static void Press(PopupBtnIndex button) =>
        Popups.GetObject_CanvasPopup.Children.Last(child => child.Get<PopUp_Common>() is not null).Get<PopUp_Common>()!.GetUIButton(button).Click();

    private Controller_VideoPlay Load(string name, string path, bool mustBeSeen, float startSeconds = 0f)
    {
        Controller_VideoPlay video = Template.Of("Controller_VideoPlay").Create().Get<Controller_VideoPlay>()!;
        video.isVideoFirstNotSkip = mustBeSeen;
        video.LoadVideoClip(name, path);
        video.PlayVideoClip(() => _ends++, checkSkip: false, startSeconds, stopsMusic: true);
        return video;
    }
}
