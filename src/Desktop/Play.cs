using System.Diagnostics;
using Game.Framework;

namespace Desktop;

/// <summary>The two ways to run the game: for a player, and for a file of steps that needs no picture.</summary>
internal static class Play
{
    public static int WithoutWindow(World world, PlayOptions play)
    {
        using var servers = new LocalServers();
        using World game = world;                       // it ends before them, for it has something to tell them still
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
        (Device.Current as DesktopDevice)?.Camera = window.Look;
        using var sound = new SoundDevice(world);
        servers.Connect();
        Player? player = play.Drive == "" ? null : new Player(play.Drive, Console.Out, window);
        long last = Stopwatch.GetTimestamp();
        while (player is not { IsOver: true } && !Device.Current.IsQuitting && !end.HasCome)
        {
            long now = Stopwatch.GetTimestamp();
            player?.Step();
            window.Frame((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
        return player?.End() ?? 0;
    }
}
