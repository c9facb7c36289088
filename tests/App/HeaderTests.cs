using System.Numerics;
using Game.App;
using Game.Framework;

namespace Tests;

public sealed class HeaderTests : WorldTest
{
    private readonly HeaderManager _header;

    public HeaderTests() : base(OpenGame())
    {
        Frame(0f);
        _header = AppScene.HeaderMng!;
    }

    [Theory]
    [InlineData("common", "Scene LvMini Coin StoryKey btn_home btn_menu")]
    [InlineData("home", "LvHome Coin StoryKey btn_menu")]
    [InlineData("minigame", "Scene LvMini Coin btn_home btn_menu")]
    [InlineData("lesson", "Scene LvMini Coin StoryKey")]
    [InlineData("hidden", "")]
    public void EachLayoutShowsItsParts(string layout, string shown)
    {
        _header.InitHeaderMode_Common();
        _header.SetHeaderTitle(HeaderManager.HeaderTitle.shop);
        switch (layout)
        {
            case "home": _header.InitHeaderMode_Home(); break;
            case "minigame": _header.InitHeaderMode_MiniGame(); break;
            case "lesson": _header.Mode_StorySelect_Tutorial(); break;
            case "hidden": _header.SetHeaderEnable(false, 0.1f); break;
        }
        Node[] parts = [_header.SceneGroup, _header.Common_LvHome, _header.Common_LvMini, _header.Common_Coin, _header.Common_StoryKey, _header.Menu_btn_home.Node, _header.Menu_btn_menu.Node];
        Assert.Equal(shown, string.Join(' ', parts.Where(part => part.ActiveInTree).Select(part => part.Name)));
    }

    [Theory]
    [InlineData("", "", false)]
    [InlineData("第二十四間艙房", "", true)]
    [InlineData("", "灰塵", true)]
    public void ACleaningTitleWithoutTextsIsAPicture(string main, string sub, bool hasTexts)
    {
        _header.InitHeaderMode_MiniGame();
        _header.SetHeaderTitleWorks(main, sub);
        Assert.Equal((hasTexts, !hasTexts), (_header.Scene_header_scene02.Part("Texts").ActiveInTree, _header.Scene_header_scene02.Part("img_title").ActiveInTree));
    }

    [Theory]
    [InlineData(1, 0, 100, "1", "還有500", 0f, "+100")]
    [InlineData(99, 2985650, 7, "99", "還有350", 0.995f, "+7")]
    [InlineData(100, 2986000, 100, "100", "", 1f, "")]        // at the highest rank there is nothing more to gain
    public void TheRankFollowsItsRecord(int rank, int exp, int gain, string number, string missing, float share, string floating)
    {
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = rank, Exp = exp });
        _header.InitHeaderMode_Home();
        _header.InitHeaderMode_Common();
        _header.RefreshHeader_UserRank(isHomeMode: false, gain, 0.5f);
        Play(0.6f);
        Node label = _header.Common_LvMini.Part("Gain/Label");
        Assert.Equal(floating, label.Active ? label.Get<Text>()!.Value : "");
        Play(1.5f);
        Assert.False(label.Active);
        Assert.Equal((number, missing), (TextOf(_header.Common_LvMini, "text_rank"), TextOf(_header.Common_LvHome, "Next/text_Exp")));
        Assert.Equal(share, _header.Common_LvMini.Part<Image>("Gauge/Fill").Fill, 0.001f);
    }

    [Fact]
    public void CoinsAndKeysAreCounted()
    {
        CoinManager.CoinKeyUpdate_Free(1234567, sync: false);
        PPManager.SetString(PPKey.json_StoryKey, """{"TimeKey":3,"StockFree":2,"StockPurchaseAndroid":5}""");
        _header.InitHeaderMode_Common();                                // the numbers appear with the bar, not after it
        Assert.Equal(("1", "1,234,567"), (TextOf(_header.Common_LvMini, "text_rank"), TextOf(_header.Common_Coin, "text_Value")));
        Assert.Equal("+7", TextOf(_header.Common_StoryKey, "text_Value"));
        Assert.Equal("Gage_1 Gage_2 Gage_3", string.Join(' ', _header.Common_StoryKey.Part("Refill/Tickets").Children.ToArray().Where(lamp => lamp.Get<Toggle>()!.IsOn).Select(lamp => lamp.Name)));
    }

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(10, 1, 10, 3)]
    [InlineData(30, 24, 30, 3)]
    [InlineData(45, 25, 30, 5)]
    [InlineData(1, 30, 1, 8)]
    public void RewardsFlyIntoTheirCounters(int coins, int exp, int coinPieces, int expPieces)
    {
        _header.InitHeaderMode_Common();
        Play(0.1f);
        _header.Animation_MoveCoin(new Vector2(-300f, -200f), coins);
        _header.Animation_MoveExp(Vector2.Zero, exp);
        Node coinFlight = _header.Node.Part("Coin_Reward");
        Node expFlight = _header.Node.Part("Exp_Reward");
        Assert.Equal((coinPieces, expPieces), (coinFlight.Children.Count, expFlight.Children.Count));
        if (coinPieces > 0)
        {
            Node first = coinFlight.Children[0];
            Play(1.2f);
            Assert.Equal(_header.Common_Coin.Part("icon").WorldPosition, first.WorldPosition);
            Assert.True(first.Part("Particle").Active);
        }
        _header.Animation_MoveCoinDestroy();
        Assert.Equal((0, 0), (coinFlight.Children.Count, expFlight.Children.Count));
    }

    [Fact]
    public void ExperienceCanWaitUntilItIsSentOn()
    {
        _header.InitHeaderMode_Common();
        Play(0.1f);
        Exp_Reward flight = _header.GetComponent_Exp_Reward;
        flight.isWaitCpmplete = true;
        _header.Animation_MoveExp(Vector2.Zero, 30);
        Play(5f);
        Assert.Equal(8, flight.Node.Children.Count);
        Assert.All(flight.Node.Children.ToArray(), piece => Assert.InRange(piece.WorldPosition.Length(), 0f, 340f));
        flight.PlayCompleteAnimation();
        Play(1.7f);
        Assert.Empty(flight.Node.Children.ToArray());
        Assert.False(flight.isWaitCpmplete);
    }

    [Theory]
    [InlineData(HeaderRenderingMode.UI, ScreenPicture.Main, false, false)]
    [InlineData(HeaderRenderingMode.PopupFront, ScreenPicture.UI, false, false)]
    [InlineData(HeaderRenderingMode.SceneGroupFront, ScreenPicture.UI, true, true)]
    [InlineData(HeaderRenderingMode.Gallery, ScreenPicture.UI, true, false)]
    public void TheBarMovesBetweenThePictures(HeaderRenderingMode mode, ScreenPicture picture, bool isBarSorted, bool isTitleSorted)
    {
        Template.Of("scene/Cameras").Create(set: cameras => cameras.Name = "CameraS");
        _header.ChangeRenderingMode(HeaderRenderingMode.SceneGroupFront);
        _header.ChangeRenderingMode(mode);
        Assert.Equal((picture, isBarSorted, isTitleSorted),
            (AppScene.instance!.CanvasHeader.Picture, _header.Get<Canvas>()!.Enabled, _header.SceneGroup.Get<Canvas>()!.Enabled));
    }

    [Fact]
    public void BackDoesWhatTheSceneSays()
    {
        int backs = 0;
        _header.Btn_back_Click();
        _header.AddBackAction = () => backs++;
        _header.Btn_back_Click();
        Assert.Equal(1, backs);
    }

    private static string TextOf(Node counter, string name) => counter.Part<Text>(name).Value;

    private void Play(float seconds)
    {
        for (float time = 0f; time < seconds; time += 0.02f)
            Frame(0.02f);
    }
}
