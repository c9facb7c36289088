using Game.Engagement;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>What players can share, and the pages that buttons open.</summary>
public sealed class SharingTests : InterfaceTest
{
    private static SocialManager Social => SocialManager.Instance!;

    private static ShareSheet[] Sheets => [.. Tree.All<ShareSheet>()];

    public SharingTests()
    {
        ServerAddresses.Current = new ServerAddresses { ContentHost = "https://ship.example/" };
        (Social.MainPath, Social.PicturePath, Social.PushText, Social.HashTag) = ("ui/", ["check"], ["開船了。@"], ["#a", "#b"]);
    }

    [Theory]
    [InlineData(false, "", "", "好冷。 #a #b ")]                       // it is not on sale yet
    [InlineData(false, "https://a.example", "https://i.example", "好冷。\t [Android]https://a.example #a #b ")]
    [InlineData(true, "https://a.example", "https://i.example", "好冷。\t  [Android]https://a.example\t  [iOS]https://i.example #a #b ")]
    public void WhoReadsItKnowsWhereToGetTheGame(bool hasBothStores, string android, string ios, string expected)
    {
        (Social.iOSReleaseFlg, Social.Android_URL, Social.iOS_URL) = (hasBothStores, android, ios);
        Social.call_SNS("check", "好冷。");
        Pass(1f);
        Assert.Equal(expected, Assert.Single(Sheets).Words.Value);
    }

    /// <summary>If the picture is missing, the player can still share something else. Only one sheet can be open at a time.</summary>
    [Fact]
    public void OneThingIsSharedAtATime()
    {
        Social.call_SNS("nothing", "");
        Pass(1f);
        Assert.Empty(Sheets);
        Assert.Single(TakeErrors());
        Social.call_SNS(0, "好冷。");
        Social.call_SNS("check", "");
        Pass(1f);
        Assert.Equal("開船了。\n好冷。 #a #b ", Assert.Single(Sheets).Words.Value);
        Sheets[0].Btn_Close_Click();
        Pass(0.1f);
        Social.call_SNS("check", "");
        Pass(1f);
        Assert.Equal("開船了。\n #a #b ", Assert.Single(Sheets).Words.Value);
    }

    /// <summary>He copies the text and pastes it in another window. The reward would cover the picture, and the back key would close what is behind it.</summary>
    [Fact]
    public void TheRewardWaitsUntilThePictureIsPutAway()
    {
        int rewards = 0;
        new Node("SceneManager") { Tag = GlobalData.Tag_SceneManager }.AddToScene();
        ShareMissionController.OfScene!.MissionCompleteCallback = () => rewards++;
        Social.call_SNS("check", "");
        Pass(1f);
        World.Focus(false);
        World.Focus(true);
        Assert.Equal(0, rewards);
        Sheets[0].Btn_Close_Click();
        Pass(0.1f);
        Assert.Equal(1, rewards);
    }

    /// <summary>Each achievement can be shared, and the first time there is a reward ("!").</summary>
    [Theory]
    [InlineData(ShareBtnController.ViewMode.ChapterEnd, "1", "1_6", "", "1!")]
    [InlineData(ShareBtnController.ViewMode.ChapterEnd, "1", "1_6", "1_0", "1")]
    [InlineData(ShareBtnController.ViewMode.ChapterEnd, "1", "1_5", "", "0")]
    [InlineData(ShareBtnController.ViewMode.ChapterEnd, "9", "shuttle_13", "5_0", "1!")]
    [InlineData(ShareBtnController.ViewMode.ChapterEnd, "9", "shuttle_13", "4.5_0", "1")]
    [InlineData(ShareBtnController.ViewMode.StageSelect, "1_0", "", "", "1!")]
    [InlineData(ShareBtnController.ViewMode.StageSelect, "2_0", "", "", "0.5")]
    [InlineData(ShareBtnController.ViewMode.Home, "", "", "", "1!")]
    [InlineData(ShareBtnController.ViewMode.Home, "", "", "home", "1")]
    public void WhatThePlayerHasReachedCanBeShared(ShareBtnController.ViewMode where, string chapter, string stage, string told, string expected)
    {
        PPManager.SetBool(PPKey.bool_Home_ShareIncentive, told == "home");
        StageDataManager.Instance!.SetStoryNormalStageRelease("1_6", StageReleaseLevel.Cleared, sync: false);
        if (told.Contains('_'))
            StageDataManager.Instance.Set_SNS_ShareReward(told, isTaken: true);
        Node node = Template.Of("ui/RoundButton").Create(Canvas);
        ShareBtnController button = node.Add<ShareBtnController>();
        Node mark = button.Attention = new Node("Mark") { Parent = node };
        TextLoader.Caches("storyselect", "StorySelect_ShareReward", () => button.Set_btnStatus(where, chapter, stage));
        Pass(0.2f);
        Assert.Equal(expected, FormattableString.Invariant($"{node.Get<Group>()!.Alpha}{(mark.Active ? "!" : "")}"));
    }

    [Theory]
    [InlineData(EnumURLType.RulesOnUse, "", "open https://ship.example/smartphone_app/RulesOnUse_tc.html")]
    [InlineData(EnumURLType.DispBaseOnSpeTrade, "", "open https://ship.example/smartphone_app/DispBaseOnSpeTrade.html")]
    [InlineData(EnumURLType.AppliOfficialSite, "", "open https://ship.example/shore/board")]
    [InlineData(EnumURLType.OfficialTwitter, "", "open https://ship.example/shore/board#words")]
    [InlineData(EnumURLType.TulmarAppliSite, "", "open https://ship.example/shore/yard")]
    [InlineData(EnumURLType.PrivacyPolicy, "", "open https://ship.example/shore/names")]
    [InlineData(EnumURLType.Mail, "", "open mailto:crew@winter-is-not-aboard.example?subject=%5BInquiry%3A")]
    [InlineData(EnumURLType.Customize, "https://else.example/1", "open https://else.example/1")]
    [InlineData(EnumURLType.Customize, "", null)]
    [InlineData(EnumURLType.Customize, "file:///bin/true", null)]
    public void AButtonLeadsToItsPage(EnumURLType type, string address, string? expected)
    {
        Node button = Template.Of("ui/Button").Create(Canvas);
        OpenURL link = button.Add<OpenURL>();
        (link.mURLType, link.mURLString) = (type, address);
        Pass(0.1f);
        Tap(button);
        Pass(0.5f);
        string? opened = Device.Current.Requests.LastOrDefault(request => request.StartsWith("open ", StringComparison.Ordinal));
        Assert.Equal(expected, expected is null ? opened : opened?[..Math.Min(opened.Length, expected.Length)]);
    }
}
