using System.Runtime;
using System.Text;
using Desktop;
using Game;

if (OperatingSystem.IsWindows())                            // its own code page may lack our characters
    Console.InputEncoding = Console.OutputEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);
if (args.Contains("--help"))
{
    Console.WriteLine(PlayOptions.Help);
    return 0;
}
try
{
    PlayOptions play = PlayOptions.Parse(args);
    if (!play.Headless)
    {
        // Records which methods a run compiles. The next run compiles them ahead, on cores that are still idle.
        ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
        ProfileOptimization.StartProfile("start.profile");
    }
    Device device = play.Headless ? new Device() : new DesktopDevice();
    int exitCode;
    using (World world = GameStart.Begin(play, device))
        exitCode = play.Headless ? Play.WithoutWindow(world, play) : Play.InWindow(world, play);
    if (device.IsRestarting && play.Drive == "")            // a play is not continued in a new process
        DesktopDevice.BeginAnew(args);
    return exitCode;
}
catch (FormatException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 2;
}
catch (InvalidDataException damage)
{
    Console.Error.WriteLine($"{damage.Message} Delete it, and ./play will build it again.");
    return 1;
}
catch (PlatformNotSupportedException missing)
{
    Console.Error.WriteLine(missing.Message);
    return 1;
}
catch (Exception exception)
{
    Console.Error.WriteLine($"The game has crashed. Your progress is saved.\n{exception}");
    return 1;
}
