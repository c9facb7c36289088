namespace Engine;

/// <summary>Something that a routine can wait for; checked once per frame until it is over.</summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>The waits of a routine. <c>yield return null</c> waits for the next frame.</summary>
public static class Waits
{
    /// <summary>Goes on in this same frame, after it has been drawn.</summary>
    public static readonly IWait EndOfFrame = new EndOfFrameWait();

    /// <summary>Seconds of game time.</summary>
    public static IWait Seconds(float seconds) => new GameTimeWait(Clock.Time + seconds);

    /// <summary>Seconds that run on while game time stands still.</summary>
    public static IWait UnscaledSeconds(float seconds) => new UnscaledTimeWait(Clock.UnscaledTime + seconds);

    /// <summary>Seconds of the wall clock, which runs in the background, too.</summary>
    public static IWait RealSeconds(float seconds) => new RealTimeWait(Clock.RealTime + seconds);

    public static IWait Until(Func<bool> condition) => new ConditionWait(condition);

    /// <summary>Starts something and waits until it calls back: <c>yield return Waits.For(done => FadeToBlack(2f, done));</c></summary>
    public static IWait For(Action<Action> start)
    {
        bool isDone = false;
        start(() => isDone = true);
        return Until(() => isDone);
    }

    public static IWait While(Func<bool> condition) => new ConditionWait(() => !condition());

    private sealed class EndOfFrameWait : IWait
    {
        public bool IsOver => true;
    }

    private sealed class UnscaledTimeWait(double end) : IWait
    {
        public bool IsOver => Clock.UnscaledTime >= end;
    }

    private sealed class RealTimeWait(double end) : IWait
    {
        public bool IsOver => Clock.RealTime >= end;
    }

    private sealed class ConditionWait(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }
}

internal sealed class GameTimeWait(double end) : IWait
{
    private double _end = end;

    public bool IsOver => Clock.Time >= _end;

    /// <summary>Makes up for time in which the waiting routine was paused.</summary>
    public void Postpone(float seconds) => _end += seconds;
}
