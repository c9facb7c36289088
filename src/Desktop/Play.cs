using System.Diagnostics;
using Game.Framework;

namespace Desktop;

/// <summary>Runs the game in a window, or headless for a file of steps.</summary>
internal static class Play
{
    public static int WithoutWindow(World world, PlayOptions play)
    {
        using var servers = new LocalServers();
        using World game = world;                       // disposed before the servers, because it still sends them its last changes
        servers.Connect();
        return Headless.Run(world, play.Drive, Console.Out);
    }

    public static int InWindow(World world, PlayOptions play)
    {
        world.Log.Written += entry => Console.Error.WriteLine(entry);
        using var end = new EndSignals();
        using var servers = new LocalServers();
        using World game = world;
        using var window = new GameWindow(world, play.Width, play.Height, AppInfo.ProductName, isMeasured: play.Drive != "");
        if (play is { Drive: "", HasOwnSize: false })
            window.FitMonitor();
        (Device.Current as DesktopDevice)?.Capture = window.Capture;
        using var sound = new SoundDevice(world);
        servers.Connect();
        PlayRunner? runner = play.Drive == "" ? null : new PlayRunner(play.Drive, Console.Out, window);
        long last = Stopwatch.GetTimestamp();
        while (runner is not { IsOver: true } && !Device.Current.IsQuitting && !end.HasCome)
        {
            long now = Stopwatch.GetTimestamp();
            runner?.Step();
            window.Frame((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
        return runner?.End() ?? 0;
    }
}
