using System.Diagnostics;
using Desktop;

namespace Tests;

public sealed class EndSignalsTests
{
    /// <summary>Killed at a logout, it would not tell the servers what has changed last, and another device takes the save from there.</summary>
    [Fact]
    public void TheGameHearsThatTheSystemEndsItAndMayFinish()
    {
        if (OperatingSystem.IsWindows())
            return;                                     // it has no such signal
        using var end = new EndSignals();
        using Process kill = Process.Start("sh", ["-c", $"kill -TERM {Environment.ProcessId}"]);     // the program is not on every Linux
        Assert.True(SpinWait.SpinUntil(() => end.HasCome, TimeSpan.FromSeconds(10)));
    }
}
