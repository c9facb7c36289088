namespace Desktop;

/// <summary>
/// Raylib knows whether a button is down, not what happened since it last looked, so a click that is over by then is lost. Touchpads, remote
/// desktops and test tools click so fast.
/// </summary>
internal interface IClickCounter : IDisposable
{
    /// <summary>Null on a system where clicks are as good as Raylib's.</summary>
    static IClickCounter? Create() =>
        OperatingSystem.IsLinux() ? new X11ClickCounter() : OperatingSystem.IsWindows() ? new WindowsClickCounter() : null;

    /// <summary>How often the left button went down since the last call, over whatever window.</summary>
    int Take();
}
