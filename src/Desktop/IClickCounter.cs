namespace Desktop;

/// <summary>
/// Raylib polls whether a button is down, so it misses a click that is shorter than a poll. Touchpads, remote desktops and test tools click that fast.
/// </summary>
internal interface IClickCounter : IDisposable
{
    static IClickCounter Create() =>
        OperatingSystem.IsWindows() ? new WindowsClickCounter() : OperatingSystem.IsMacOS() ? new MacClickCounter() : new X11ClickCounter();

    /// <summary>How often the left button was pressed over the window since the last call.</summary>
    int Take();
}
