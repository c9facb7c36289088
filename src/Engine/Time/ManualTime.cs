namespace Engine;

/// <summary>A clock that stands still until it is moved: for tests and for plays without a window.</summary>
public sealed class ManualTime(DateTimeOffset start) : TimeProvider, IDateShift
{
    private long _ticks;
    private TimeSpan _dateShift;

    public ManualTime() : this(new DateTimeOffset(2026, 6, 21, 12, 0, 0, TimeSpan.Zero))
    {
    }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Interlocked.Read(ref _ticks);

    public override DateTimeOffset GetUtcNow() => start + _dateShift + TimeSpan.FromTicks(GetTimestamp());

    public void Advance(TimeSpan time) => Interlocked.Add(ref _ticks, time.Ticks);

    /// <summary>As if somebody had changed the device's clock: the date jumps, the time since the start does not.</summary>
    public void ShiftDate(TimeSpan by) => _dateShift += by;
}
