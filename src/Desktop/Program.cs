using System.Diagnostics;
using Desktop;
using Game;

PlayOptions play;
World world;
try
{
    play = PlayOptions.Parse(args);
    world = GameStart.Begin(play, play.Headless ? null : new DesktopDevice());
}
catch (FormatException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 2;
}
using GameWindow? window = play.Headless ? null : new GameWindow(play.Width, play.Height, "冬至不在船上");
using (world)                                           // ends before the window, on whose GPU its pictures lie
    return window is null ? Headless.Run(world, play.Drive, Console.Out) : Run(window, world, play.Drive);

static int Run(GameWindow window, World world, string steps)
{
    window.WarmUp();
    Player? player = steps == "" ? null : new Player(steps, Console.Out, new Stage(window, world));
    if (player is null)
        world.Log.Written += entry => Console.Error.WriteLine(entry);
    long before = Stopwatch.GetTimestamp();
    while (player is not { IsOver: true })
    {
        long now = Stopwatch.GetTimestamp();
        if (!window.Frame(world, (float)Stopwatch.GetElapsedTime(before, now).TotalSeconds))
            break;
        before = now;
        player?.Step();
    }
    return player?.End() ?? 0;
}
