using Game.Debug;
using Game.Framework;

namespace Tests;

/// <summary>The file by which the makers reach a game that is out: whatever is wrong with it, the game goes on as without it.</summary>
public sealed class DevelopmentFileTests : GameOnServers
{
    private const string Allowed = """ "isDevelopmentMode": true, "isDevelopmentUI": true, "isLocalDateTime": true """;

    /// <param name="clock">Whether the device's clock may stand in for the time servers; not even asked without a file that counts.</param>
    [Theory]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "2099/12/31 23:59:59"}""", true, true)]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "2020/12/31 23:59:59"}""", false, null)]       // expired
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "0.9.9", "DevelopmentEndTime": "2099/12/31 23:59:59"}""", false, null)]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "next spring"}""", false, null)]
    [InlineData("""says {"TargetVersion": "1.0.0", "DevelopmentEndTime": "2099/12/31 23:59:59", "isLocalDateTime": true}""", false, null)]
    [InlineData("says half a {", false, null)]
    [InlineData("fail", false, null)]
    public void OnlyAWholeFileForThisVersionCounts(string answer, bool isShown, bool? clock)
    {
        Servers.Order("DevelopmentMode.json", answer);
        bool? shows = null;
        Background.Run(DevelopmentChecker.IE_DevelopmentModeCheck(isWanted => shows = isWanted));
        Until(() => shows is not null);
        Assert.Equal((isShown, clock), (shows, NTPTimeManager.Instance!.isUseTerminalTime));
    }

    /// <summary>What a file allows for the repair of saves it allows to all versions; one that cannot be had takes nothing back.</summary>
    [Fact]
    public void RepairsStayAllowed()
    {
        foreach (string answer in (string[])["""says {"isEs3RestoreBackup": true, "isTimeJobConsistencyCheck": true}""", "fail"])
        {
            Servers.Order("DevelopmentMode.json", answer);
            bool isOver = false;
            Background.Run(DevelopmentChecker.IE_DevelopmentModeCheck(_ => isOver = true));
            Until(() => isOver);
            Assert.Equal((true, false, true), (GlobalData.isEs3RestoreBackup, GlobalData.isRunInitDropItemHistory, GlobalData.isTimeJobConsistencyCheck));
        }
    }
}
