using Game.Debug;
using Game.Framework;

namespace Tests;

/// <summary>The file on the content host that changes released games. If anything is wrong with it, the game behaves as if it did not exist.</summary>
public sealed class DevelopmentFileTests : GameOnServers
{
    private const string Allowed = """ "isDevelopmentMode": true, "isDevelopmentUI": true, "isLocalDateTime": true """;

    /// <param name="clock">Whether the device's clock may replace the time servers; null if there is no valid file.</param>
    [Theory]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "2099/12/31 23:59:59"}""", true, true)]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "2020/12/31 23:59:59"}""", false, true)]       // expired: that only hides the button
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "0.9.9", "DevelopmentEndTime": "2099/12/31 23:59:59"}""", false, null)]
    [InlineData($$"""says {{{Allowed}}, "TargetVersion": "1.0.0", "DevelopmentEndTime": "next spring"}""", false, null)]
    [InlineData("""says {"TargetVersion": "1.0.0", "DevelopmentEndTime": "2099/12/31 23:59:59", "isLocalDateTime": true}""", false, null)]
    [InlineData("says half a {", false, null)]
    [InlineData("fail", false, null)]
    public void OnlyAWholeFileForThisVersionCounts(string answer, bool isShown, bool? clock)
    {
        Servers.SetFault("DevelopmentMode.json", answer);
        bool? shows = null;
        Background.Run(DevelopmentChecker.IE_DevelopmentModeCheck(isWanted => shows = isWanted));
        Until(() => shows is not null);
        Assert.Equal((isShown, clock), (shows, NTPTimeManager.Instance!.isUseTerminalTime));
    }

    /// <summary>Repairs of saves are allowed for all versions. If the file cannot be read later, the permission stays.</summary>
    [Fact]
    public void RepairsStayAllowed()
    {
        foreach (string answer in (string[])["""says {"isEs3RestoreBackup": true, "isTimeJobConsistencyCheck": true}""", "fail"])
        {
            Servers.SetFault("DevelopmentMode.json", answer);
            bool isOver = false;
            Background.Run(DevelopmentChecker.IE_DevelopmentModeCheck(_ => isOver = true));
            Until(() => isOver);
            Assert.Equal((true, false, true), (GlobalData.isEs3RestoreBackup, GlobalData.isRunInitDropItemHistory, GlobalData.isTimeJobConsistencyCheck));
        }
    }
}
