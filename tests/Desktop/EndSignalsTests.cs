using System.Diagnostics;
using Desktop;

namespace Tests;

public sealed class EndSignalsTests
{
    /// <summary>
    /// If the game were simply killed at a logout, it could not send its last changes to the servers, and another device would take over an old save.
    /// </summary>
    [Fact]
    public void TheGameIsNotifiedWhenTheSystemEndsItAndMayFinish()
    {
        if (OperatingSystem.IsWindows())
            return;                                     // there is no such signal on Windows
        using var end = new EndSignals();
        using Process kill = Process.Start("sh", ["-c", $"kill -TERM {Environment.ProcessId}"]);     // not every Linux has the program "kill", but every shell does
        Assert.True(SpinWait.SpinUntil(() => end.HasCome, TimeSpan.FromSeconds(10)));
    }
}
