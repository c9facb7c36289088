using System.Globalization;

namespace Services;

/// <summary>The date of all servers. Changing it does not affect how long answers are delayed.</summary>
internal sealed class ServerClock(TimeProvider source)
{
    private static readonly TimeSpan Ahead = TimeSpan.FromHours(9);

    private static readonly DateTimeOffset Earliest = new(1900, 1, 1, 0, 0, 0, TimeSpan.Zero);       // the time server counts from this date
    private static readonly DateTimeOffset Latest = new(9000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private long _shift;

    public DateTimeOffset UtcNow => source.GetUtcNow() + TimeSpan.FromTicks(Interlocked.Read(ref _shift));

    /// <summary>
    /// The current time in the format of dates in rows: the game's time, which is 9 hours ahead, but marked as UTC. The game reads such a date as local time
    /// and subtracts the 9 hours, so it is correct on every machine.
    /// </summary>
    public string Stamp => (UtcNow + Ahead).ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);

    /// <exception cref="OverflowException">The date would be before the year 1900, or after 9000.</exception>
    public void Shift(TimeSpan by)
    {
        DateTimeOffset now = UtcNow;
        if (by < Earliest - now || by > Latest - now)
            throw new OverflowException($"The year must be from {Earliest.Year} to {Latest.Year}.");
        Interlocked.Add(ref _shift, by.Ticks);
    }
}
