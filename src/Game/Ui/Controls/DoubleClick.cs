namespace Game.Ui;

/// <summary>
/// Many players double-click to open something. If it can be closed by a tap at the same place, the second click must not do that.
/// </summary>
public static class DoubleClick
{
    /// <summary>Slow double clicks take 0.4 s, and some buttons only call back when their animation has ended.</summary>
    private const double Seconds = 0.6;

    /// <param name="openSince">The unscaled time at which it opened.</param>
    public static bool IsSecond(double openSince) => Clock.UnscaledTime < openSince + Seconds;
}
