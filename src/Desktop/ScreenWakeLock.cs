using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Game.Framework;
using Tmds.DBus.Protocol;
using static Desktop.X11;

namespace Desktop;

/// <summary>While it exists, the monitor stays on without any input. It also ends when the game crashes.</summary>
internal sealed partial class ScreenWakeLock : IDisposable
{
    // Flags for Windows: ES_CONTINUOUS and ES_DISPLAY_REQUIRED
    private const uint FromNowOn = 0x80000000;
    private const uint Monitor = 2;

    // For the session manager: no window of ours, and inhibit "idle"
    private const uint NoWindow = 0;
    private const uint Idle = 8;

    private readonly Process? _caffeinate;
    private readonly TaskCompletionSource _end = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly nint _display;

    public ScreenWakeLock()
    {
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(FromNowOn | Monitor);
        else if (OperatingSystem.IsMacOS())
            _caffeinate = Caffeinate();
        else
        {
            _display = SuspendSaver();
            _ = Task.Run(() => InhibitUntil(_end.Task));  // the first call takes longer than a frame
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

    /// <summary>An inhibition lasts until its connection is closed.</summary>
    private static async Task InhibitUntil(Task end)
    {
        if (DBusAddress.Session is not { } address)
            return;
        using var desktop = new DBusConnection(address);
        _ = Inhibit(desktop);
        await end.ConfigureAwait(false);
    }

    /// <summary>Most desktops have the first of these services. MATE only has the session manager, Xfce only its own screen saver.</summary>
    private static async Task Inhibit(DBusConnection desktop)
    {
        try
        {
            await desktop.ConnectAsync().ConfigureAwait(false);
            await Task.WhenAll(
                desktop.CallMethodAsync(InhibitCall(desktop, "org.freedesktop.ScreenSaver")),
                desktop.CallMethodAsync(InhibitCall(desktop, "org.xfce.ScreenSaver")),
                desktop.CallMethodAsync(InhibitCall(desktop, "org.gnome.SessionManager", isSession: true))).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is DBusExceptionBase or ObjectDisposedException)
        {
            // Not all of them exist, or it is no longer needed
        }
    }

    /// <summary>NoAutoStart, because the screen saver of another desktop may be installed, too.</summary>
    private static MessageBuffer InhibitCall(DBusConnection desktop, string service, bool isSession = false)
    {
        using MessageWriter call = desktop.GetMessageWriter();
        call.WriteMethodCallHeader(service, $"/{service.Replace('.', '/')}", service, "Inhibit", isSession ? "susu" : "ss", MessageFlags.NoAutoStart);
        call.WriteString(AppInfo.ProductName);
        if (isSession)
            call.WriteUInt32(NoWindow);
        call.WriteString(AppInfo.ProductName);
        if (isSession)
            call.WriteUInt32(Idle);
        return call.CreateMessage();
    }

    /// <summary>For desktops without such a service. X11 suspends the screen saver while the connection is open.</summary>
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
            // No X11 here, or no screen saver extension
        }
        return display;
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int isSuspended);
}
