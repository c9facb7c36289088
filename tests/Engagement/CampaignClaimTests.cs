using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>A campaign's gifts until they are in the present box.</summary>
public sealed class CampaignClaimTests : GameOnServers
{
    private const string Days = "int_LoginBonus_Campaign05_CurrentDayCount";
    private const string Record = "string_LoginBonus_Campaign05_DateReceived";

    private static readonly DateTime Noon = CampaignTests.At("2026/05/24 12:00:00");

    public CampaignClaimTests()
    {
        NewPlayer();
        Announce("2026/05/20-2026/05/27");
    }

    /// <summary>Whether an answer is lost or the game ends at any moment: a player who comes again has each gift once.</summary>
    [Theory]
    [InlineData("create-present", "fail", false)]
    [InlineData("create-present", "lose", false)]
    [InlineData("create-present", "hang", false)]
    [InlineData("create-present", "ok", true)]
    [InlineData("update-multiple", "hang", false)]
    [InlineData("update-multiple", "ok", true)]
    public void EachGiftComesOnce(string call, string how, bool isKilled)
    {
        Servers.SetFault(call, how);
        if (isKilled)
        {
            Background.Run(LoginBonusManager.GetCampaignBonus(Due(Noon)!, Noon, _ => { }));
            Until(() => Calls().Contains(call));
        }
        else
        {
            Assert.Equal(call != "create-present", Claim(Noon));
        }
        Servers.SetFault(call, "ok");
        SwitchOn("first");
        Announce("2026/05/20-2026/05/27");
        if (Due(Noon) is not null)
            Assert.True(Claim(Noon));
        Assert.Equal(["appitem_coin=300"], Presents());
        Assert.Null(Due(Noon));
        Assert.True(Claim(Noon.AddDays(1)));
        Assert.Equal(["appitem_coin=300", "appitem_storykey=1"], Presents());
    }

    /// <summary>If the server is slow to forget the last campaign, the first gift of the new one is not lost.</summary>
    [Fact]
    public void ANewRunBeginsWithItsFirstGift()
    {
        Assert.True(Claim(Noon));
        Assert.True(Claim(Noon.AddDays(1)));
        Announce("2026/05/20-2026/05/30");
        Servers.SetFault("delete-user-key-value-data", "late 3");
        Assert.True(Claim(Noon.AddDays(1)));
        Wait(8);
        Assert.Equal((1, true), (PPManager.GetInt(Days), PPManager.HasKey(Record)));
        Assert.Equal(["appitem_coin=300", "appitem_coin=300", "appitem_storykey=1"], Presents());

        Servers.SetFault("delete-user-key-value-data", "ok");
        Assert.Null(Due(Noon.AddDays(10)));
        Until(() => !PPManager.HasKey(Record) && !PPManager.HasKey(Days));
    }

    private static void Announce(string dates) => LoginBonusManager._CampaginList = [CampaignTests.Campaign(dates)];

    private static CampaignData? Due(DateTime now) => LoginBonusManager.CheckAllCampaign(now).SingleOrDefault();

    private bool Claim(DateTime now) => Play(done => LoginBonusManager.GetCampaignBonus(Due(now)!, now, done), withinSeconds: 60)!.Value;

    private string[] Presents()
    {
        Play(_ => Backend.IEnumerator_GetPresentList(receiveFlg: false, "ASC", 10));
        return [.. Backend.dicGiftData.Select(Present.Of).Select(present => $"{present.ItemID}={present.Count}").Order(StringComparer.Ordinal)];
    }
}
