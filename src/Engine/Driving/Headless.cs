namespace Engine;

/// <summary>
/// Plays without a window, as fast as this machine can. The clock waits while a worker is busy for the game, so a play ends the same on every machine.
/// </summary>
public static class Headless
{
    /// <summary>Plays the steps of a file, or those from standard input. The world needs a <see cref="ManualTime"/>.</summary>
    /// <returns>The program's exit code.</returns>
    public static int Run(World world, string steps, TextWriter output)
    {
        var runner = new PlayRunner(steps, output);
        while (!world.Options.Device.IsQuitting)
        {
            runner.Step(waitsForLines: true);
            if (runner.IsOver)
                break;
            Frame(world);
        }
        return runner.End();
    }

    private static void Frame(World world)
    {
        Work.Finish();
        double seconds = 1.0 / world.Options.Device.FrameRate;
        ((ManualTime)world.Clock.Source).Advance(TimeSpan.FromSeconds(seconds));
        world.Frame((float)seconds);
    }
}
