using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Tests;

/// <summary>The boards with campaigns, between the title and the lobby.</summary>
public sealed class CampaignSceneTests : GameOnServers
{
    private const string Dates = "2026/06/20-2026/06/30";

    private static PopupController Popups => AppScene.Popup!;

    private static CampaignBonusViewController Board => Tree.All<CampaignBonusViewController>().Single();

    public CampaignSceneTests()
    {
        NewPlayer();
        GoToTitle();
    }

    /// <summary>The player taps all the time, but still gets both gifts and sees both.</summary>
    [Fact]
    public void ATapDoesNotPassOverTheNextCampaign()
    {
        Open(CampaignTests.Campaign(Dates, id: 5), CampaignTests.Campaign(Dates, id: 6));
        for (int seen = 0; seen < 2; seen++)
        {
            Until(() => TapAnd(Popups.isHavePopupShowing));
            Wait(0.5);
            Popups.GetShowPopupObjct()!.Get<PopUpManager>()!.PressCloseButton();
            Until(() => TapAnd(!Popups.isHavePopupShowing));
        }
        Until(() => TapAnd(Scenes.Active == "Home"));
        Assert.Equal((1, 1, true), (DaysOf(5), DaysOf(6), LoginBonusManager._LoginCheck));
    }

    /// <summary>The gift can be claimed the next time. The lobby does not send the player back for it.</summary>
    [Fact]
    public void AGiftThatDoesNotComeKeepsNobodyFromTheLobby()
    {
        ReadAllNews();
        PPManager.SetString(PPKey.string_LoginBonus_DateReceived, "2026/06/01 12:00:00");
        Servers.SetFault("create-present", "fail");
        Open(CampaignTests.Campaign(Dates));
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
        Wait(5);
        Assert.Equal((0, true, false), (DaysOf(5), LoginBonusManager._LoginCheck, Popups.isHavePopupShowing));
    }

    /// <summary>He can skip it as soon as taps get through, even if something is still running.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoeverSkipsItAtOnceComesToTheLobby(int framesLater)
    {
        Open(CampaignTests.Campaign(Dates));
        Until(() => Taps.Enabled);
        for (int i = 0; i < framesLater; i++)
            Wait(0.01);
        Until(() => Taps.Enabled);
        Input.Press(0, Tree.All<UIButton>().First(button => button.Node.Name == "_SkipBtn").Node.WorldPosition);
        Wait(0.01);
        Input.Release(0);
        Until(() => Scenes.Active == "Home", 5);
        Assert.Equal(1, DaysOf(5));
    }

    /// <summary>The words for a campaign without dates would be seen first, and then change.</summary>
    [Theory]
    [InlineData("says 6/30", "6/30")]
    [InlineData("fail", "日期寫在船票背後")]
    public void TheSignForTheDatesAppearsWithThem(string host, string shown)
    {
        Servers.SetFault("CampaignDate5.txt", host);
        Open(CampaignTests.Campaign(Dates));
        Until(() => SignAlpha > 0f || !Board.DateText.Value.StartsWith("日期", StringComparison.Ordinal));
        Assert.EndsWith(shown, Board.DateText.Value, StringComparison.Ordinal);
        Until(() => SignAlpha == 1f, 1);
    }

    private static float SignAlpha => Board.DateText.Node.Parent!.Get<Group>()!.Alpha;

    private static int DaysOf(int campaign) => PPManager.GetInt($"int_LoginBonus_Campaign{campaign:00}_CurrentDayCount");

    private static bool TapAnd(bool isSo)
    {
        if (Scenes.Active == "CampaignBonus" && !Popups.isHavePopupShowing)
            Board.OnScreenClicked();
        return isSo;
    }

    private void Open(params CampaignData[] campaigns)
    {
        LoginBonusManager._CampaginList = [.. campaigns];
        SceneLoadManager.Instance!.LoadScene(SceneName.CampaignBonus);
        Until(() => Scenes.Active == "CampaignBonus");
    }
}
