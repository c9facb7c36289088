using Game;

namespace Tests;

/// <summary>
/// A run of the game whose time is controlled by the test. Errors in the log make the test fail; expected ones are removed with <see cref="TakeErrors"/>.
/// </summary>
/// <param name="world">A world whose clock stands still; by default an empty one without the game's own components.</param>
public abstract class WorldTest(World? world = null, float frameSeconds = 0.01f) : IDisposable
{
    protected World World { get; } = world ?? new World(new WorldOptions { Time = new ManualTime(), Seed = 1 });

    protected ManualTime Time => (ManualTime)World.Clock.Source;

    public virtual void Dispose()
    {
        string[] errors = TakeErrors();
        World.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    protected void Pass(float seconds) => Pass(seconds, frameSeconds);

    protected void Pass(float seconds, float frame)
    {
        for (int left = (int)MathF.Ceiling(seconds / frame - 0.01f); left > 0; left--)
            Frame(frame);
    }

    protected void Frame(float seconds = 0f)
    {
        Time.Advance(TimeSpan.FromSeconds(seconds));
        World.Frame(seconds);
    }

    /// <summary>Opens the whole game, or a single scene or template.</summary>
    protected static World OpenGame(string show = "")
    {
        Assert.Empty(WholeContent.Problems);
        return GameStart.Begin(new PlayOptions { Headless = true, Show = show });
    }

    protected string[] TakeErrors()
    {
        string[] errors = [.. World.Log.Errors.Select(error => error.ToString())];
        World.Log.Clear();
        return errors;
    }
}
