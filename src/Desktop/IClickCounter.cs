namespace Desktop;

/// <summary>
/// Raylib polls whether a button is down, so it misses a click that is shorter than a poll. Touchpads, remote desktops and test tools click that fast.
/// </summary>
internal interface IClickCounter : IDisposable
{
    /// <summary>Null on a system where Raylib misses none.</summary>
    static IClickCounter? Create() =>
        OperatingSystem.IsLinux() ? new X11ClickCounter() : OperatingSystem.IsWindows() ? new WindowsClickCounter() : null;

    /// <summary>How often the left button was pressed since the last call, over any window.</summary>
    int Take();
}
