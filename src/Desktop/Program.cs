using Desktop;
using Game;

PlayOptions play;
World begun;
try
{
    play = PlayOptions.Parse(args);
    begun = GameStart.Begin(play, play.Headless ? null : new DesktopDevice());
}
catch (FormatException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 2;
}
try
{
    using World world = begun;
    return play.Headless ? Play.WithoutWindow(world, play) : Play.InWindow(world, play);
}
catch (Exception exception)
{
    Console.Error.WriteLine($"The game had to stop. What was played is saved.\n{exception}");
    return 1;
}
