namespace Engine;

/// <summary>
/// The clocks of one world. Game time stops with <see cref="Scale"/>, unscaled time does not, real time also runs in the
/// background, and the date is the device's, which a player can change. The game's trusted time is none of these.
/// </summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>
    /// A frame adds no more than this, so that a fade after a long load is still seen. Below 10 frames per second, the game is slower than its sound.
    /// </summary>
    public const float LongestFrame = 0.1f;

    private readonly long _started = source.GetTimestamp();

    /// <summary>How fast game time runs: 1 as the wall clock, 0 stands still.</summary>
    public static float Scale { get => Here._scale; set => Here._scale = value; }

    /// <summary>Game time of this frame, in seconds.</summary>
    public static float Delta => Here._delta;

    public static float UnscaledDelta => Here._unscaledDelta;

    /// <summary>Game time since the start, in seconds.</summary>
    public static double Time => Here._time;

    public static double UnscaledTime => Here._unscaledTime;

    /// <summary>Seconds since the start by the wall clock, read now.</summary>
    public static double RealTime => Here.Source.GetElapsedTime(Here._started).TotalSeconds;

    /// <summary>The device's local date and time.</summary>
    public static DateTime Date => Here.Source.GetLocalNow().DateTime;

    /// <summary>What the device's clock shows at a moment of UTC.</summary>
    public static DateTime DateAt(DateTime utc) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Here.Source.LocalTimeZone);

    /// <summary>Number of the frame, from 1.</summary>
    public static long Frame => Here._frame;

    public TimeProvider Source { get; } = source;

    private static Clock Here => World.Current.Clock;

    private float _scale = 1f;
    private float _delta;
    private float _unscaledDelta;
    private double _time;
    private double _unscaledTime;
    private long _frame;

    internal void Advance(float seconds)
    {
        _unscaledDelta = Math.Clamp(seconds, 0f, LongestFrame);
        _delta = _unscaledDelta * _scale;
        _unscaledTime += _unscaledDelta;
        _time += _delta;
        _frame++;
    }
}
