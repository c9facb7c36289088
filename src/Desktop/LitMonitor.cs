using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Game.Framework;
using Tmds.DBus.Protocol;
using static Desktop.X11;

namespace Desktop;

/// <summary>As long as it is there, the system leaves the monitor on, though nobody touches mouse or keys. It ends with the game, however that ends.</summary>
internal sealed partial class LitMonitor : IDisposable
{
    // For Windows: something holds from now on, and it is the monitor that is needed
    private const uint FromNowOn = 0x80000000;
    private const uint Monitor = 2;

    // For the manager of a session: no window of ours, and nobody is to be taken for idle
    private const uint NoWindow = 0;
    private const uint Idle = 8;

    private readonly Process? _caffeinate;
    private readonly TaskCompletionSource _end = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly nint _display;

    public LitMonitor()
    {
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(FromNowOn | Monitor);
        else if (OperatingSystem.IsMacOS())
            _caffeinate = Caffeinate();
        else
        {
            _display = SuspendSaver();
            _ = Task.Run(() => AskDesktop(_end.Task));  // the first time it takes longer than a frame
        }
    }

    public void Dispose()
    {
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(FromNowOn);
        _caffeinate?.Kill();
        _caffeinate?.Dispose();
        _end.SetResult();
        if (_display != 0)
            XCloseDisplay(_display);
    }

    private static Process? Caffeinate()
    {
        try
        {
            return Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    /// <summary>What the desktop is asked for holds until the connection is closed.</summary>
    private static async Task AskDesktop(Task end)
    {
        if (DBusAddress.Session is not { } address)
            return;
        using var desktop = new DBusConnection(address);
        _ = Inhibit(desktop);
        await end.ConfigureAwait(false);
    }

    /// <summary>Most have the first of these services. In MATE only the manager of the session listens, in Xfce only a saver of its own.</summary>
    private static async Task Inhibit(DBusConnection desktop)
    {
        try
        {
            await desktop.ConnectAsync().ConfigureAwait(false);
            await Task.WhenAll(
                desktop.CallMethodAsync(Wish(desktop, "org.freedesktop.ScreenSaver")),
                desktop.CallMethodAsync(Wish(desktop, "org.xfce.ScreenSaver")),
                desktop.CallMethodAsync(Wish(desktop, "org.gnome.SessionManager", isSession: true))).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is DBusExceptionBase or ObjectDisposedException)
        {
            // Not all of them are there, or it is no longer needed
        }
    }

    /// <summary>Wakes nobody: the saver of another desktop may be installed, too.</summary>
    private static MessageBuffer Wish(DBusConnection desktop, string service, bool isSession = false)
    {
        using MessageWriter wish = desktop.GetMessageWriter();
        wish.WriteMethodCallHeader(service, $"/{service.Replace('.', '/')}", service, "Inhibit", isSession ? "susu" : "ss", MessageFlags.NoAutoStart);
        wish.WriteString(AppInfo.ProductName);
        if (isSession)
            wish.WriteUInt32(NoWindow);
        wish.WriteString(AppInfo.ProductName);
        if (isSession)
            wish.WriteUInt32(Idle);
        return wish.CreateMessage();
    }

    /// <summary>Where no desktop sees to the monitor, X11 does. It listens to a connection for as long as that is there.</summary>
    private static nint SuspendSaver()
    {
        nint display = 0;
        try
        {
            display = XOpenDisplay(0);
            if (display == 0)
                return 0;
            XScreenSaverSuspend(display, 1);
            XFlush(display);
        }
        catch (DllNotFoundException)
        {
            // No X11 here, or none with a saver
        }
        return display;
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int isSuspended);
}
