using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Game.Framework;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>As long as it is there, the system leaves the monitor on, though nobody touches mouse or keys. It ends with the game, however that ends.</summary>
internal sealed partial class LitMonitor : IDisposable
{
    // For Windows: something holds from now on, and it is the monitor that is needed
    private const uint FromNowOn = 0x80000000;
    private const uint Monitor = 2;

    private const string ScreenSaver = "org.freedesktop.ScreenSaver";

    private readonly Process? _caffeinate;
    private readonly DBusConnection? _desktop;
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
            if (DBusAddress.Session is { } address)
                _ = Inhibit(_desktop = new DBusConnection(address));
        }
    }

    public void Dispose()
    {
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(FromNowOn);
        _caffeinate?.Kill();
        _caffeinate?.Dispose();
        _desktop?.Dispose();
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

    /// <summary>Asks GNOME, KDE and their like. It holds until the connection is closed.</summary>
    private static async Task Inhibit(DBusConnection desktop)
    {
        try
        {
            await desktop.ConnectAsync().ConfigureAwait(false);
            await desktop.CallMethodAsync(Wish(desktop)).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is DBusExceptionBase or ObjectDisposedException)
        {
            // Nobody there sees to the monitor, or it is no longer needed
        }
    }

    private static MessageBuffer Wish(DBusConnection desktop)
    {
        using MessageWriter wish = desktop.GetMessageWriter();
        wish.WriteMethodCallHeader(ScreenSaver, "/org/freedesktop/ScreenSaver", ScreenSaver, "Inhibit", "ss");
        wish.WriteString(AppInfo.ProductName);
        wish.WriteString(AppInfo.ProductName);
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

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial void XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial void XCloseDisplay(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int isSuspended);
}
