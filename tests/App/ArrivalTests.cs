using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>What happens when the player enters a scene, or comes back to the game.</summary>
public sealed class ArrivalTests : GameOnServers
{
    private static readonly DateTime LastNight = new(2026, 6, 20, 23, 0, 0);

    private static PopupController Popups => AppScene.Popup!;

    private static SceneLoadManager Loader => SceneLoadManager.Instance!;

    public ArrivalTests()
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
    }

    [Fact]
    public void NothingCoversASceneThatNeededNoDownload()
    {
        AssetBundleDownloader.Instance!.SelectABLoadType = AssetbundleLocation.Editor;
        List<bool> isCovered = [];
        Scenes.Loaded += _ => isCovered.Add(AppScene.instance!.isEnableLodingView);
        Go(SceneName.Home);
        Assert.Equal([false, false], isCovered);
    }

    [Fact]
    public void ANewDayIsNoticedWhenTheWindowComesBackButNothingOpenIsTornDown()
    {
        Go(SceneName.Home);
        Wait(1);
        ANewDayBringsAGift();
        PopUp_Common open = Popups.ShowPopupText(Popup.S, "a", "b", "btn_close", (PopupCallback _) => { });
        World.Current.Pause(true);
        World.Current.Pause(false);
        Wait(3);
        Assert.Same(open.Node, Popups.GetShowPopupObjct());
        Popups.PopupClose();
        Until(() => Popups.isHavePopupShowing);
        Wait(1);
        Popups.GetShowPopupObjct()!.Get<PopUpManager>()!.PressCloseButton();
        Until(() => Scenes.Active == "Title");
    }

    /// <summary>A change of scene ends all animations, even that of a popup that is just closing.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.15)]
    [InlineData(0.3)]
    public void NothingOfAPopupOutlivesItsScene(double secondsBeforeTheEnd)
    {
        Go(SceneName.Home);
        Wait(1);
        Popups.ShowPopupText(Popup.S, "a", "b", "btn_close");
        Wait(1);
        Loader.LoadScene(SceneName.Shop);
        Assert.False(Taps.Enabled);
        Wait(SceneLoadManager.DEFAULT_MOVE_NEXTSCENE_WAIT - secondsBeforeTheEnd);
        Popups.PopupClose();
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Wait(1);                                        // until "connecting" has gone
        Assert.Empty(Popups.goCanvasPopup.Children);
        Assert.DoesNotContain(Popups.goCanvasPopup_Back.Children, child => child.Active);
    }

    /// <summary>Only the first of two checks gets an answer. The second must not wait forever behind a view that says "connecting".</summary>
    [Fact]
    public void ADayCheckEndsWithTheCheckThatWaitedBeforeIt()
    {
        Go(SceneName.Home);
        Wait(1);
        SceneBaseManager scene = Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SceneBaseManager>()!;
        Network.IsCut = true;
        scene.CheckInternetAndNTPtime(_ => { });
        scene.CheckChangeDey();
        Wait(0.5);
        Assert.NotNull(Popups.goCanvasPopup.GetBelow<LoadingView>());
        Network.IsCut = false;
        scene.CheckInternetAndNTPtime(_ => { });
        Until(() => Popups.goCanvasPopup.GetBelow<LoadingView>() is null);
    }

    /// <summary>Some scenes stay black until they are ready. They use the same overlay as the change of scene.</summary>
    [Fact]
    public void AFadeOfTheSceneStopsNeitherItsChangeNorItsStart()
    {
        Go(SceneName.Home);
        Wait(1);
        ANewDayBringsAGift();
        Loader.LoadScene(SceneName.Shop);
        Wait(0.2);
        ExtendedBehaviour.HideNowLoadingView(0f);
        Until(() => Scenes.Active == "Shop");
        Wait(0.2);
        ExtendedBehaviour.HideNowLoadingView(0.8f);
        Until(() => Popups.isHavePopupShowing);         // a new day is only noticed after the fade-in
    }

    [Theory]
    [InlineData(SceneName.Home, SceneName.Mission, true)]
    [InlineData(SceneName.Mission, SceneName.Home, true)]
    [InlineData(SceneName.Home, SceneName.Home, false)]
    [InlineData(SceneName.Mission, SceneName.Shop, false)]
    public void TheMusicGoesOnBetweenLobbyAndMissions(SceneName from, SceneName to, bool goesOn)
    {
        Go(SceneName.Home);
        SoundHandle music = AudioManager.AudioManagerInstance!.aoNowPlayingObj!;
        if (from != SceneName.Home)
            Go(from);
        Loader.LoadScene(to);
        Until(() => Scenes.Active == "Load");
        Wait(0.1);
        Assert.Equal(goesOn, music.IsPlaying);
    }

    [Fact]
    public void AChangeWithoutFadesHappensOnce()
    {
        List<string> opened = [];
        Go(SceneName.Home);
        Scenes.Loaded += opened.Add;
        Loader.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Shop");
        Loader.LoadScene(SceneName.Gallery, 0f);
        Until(() => Scenes.Active == "Gallery" && Taps.Enabled);
        Loader.LoadScene_PreviousScene();
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Assert.Equal(["Load", "Shop", "Load", "Gallery", "Shop"], opened);
    }

    /// <summary>The view "connecting" does not darken scenes in which there is much to see.</summary>
    [Theory]
    [InlineData(SceneName.Home, false)]
    [InlineData(SceneName.StorySelect, true)]
    public void ConnectingIsShownOnceAndDarkensSomeScenes(SceneName scene, bool isDark)
    {
        OpeningChapter.Skip();
        Go(scene);
        Wait(1);
        AppScene app = AppScene.instance!;
        Assert.Equal(isDark, app.ShowConnectingView(background: false, black: true).Connecting.Part("black").Active);
        app.ShowConnectingView(background: false, black: true);
        app.HideLoadingAndConnectingView(destroy: true);
        Wait(0.1);
        Assert.Null(Popups.goCanvasPopup.GetBelow<LoadingView>());
    }

    [Fact]
    public void AWayWithoutADownloadTakesLittleMoreThanItsFades()
    {
        Go(SceneName.Home);
        Wait(1);
        double begin = Clock.Time;
        Go(SceneName.Shop);
        Assert.InRange(Clock.Time - begin, 1.25, 1.4);
    }

    private void Go(SceneName scene)
    {
        Loader.LoadScene(scene);
        Until(() => Scenes.Active == scene.ToString() && Taps.Enabled);
    }

    private static void ANewDayBringsAGift()
    {
        LoginBonusManager._CampaginList = [new CampaignData { CampaignID = 99, Rewards = "appitem_coin=1@appitem_coin=1", BonusLimitDates = "2020/01/01-2100/01/01" }];
        PPManager.SetDataTime(PPKey.string_LoginBonus_DateReceived, LastNight);
    }
}
