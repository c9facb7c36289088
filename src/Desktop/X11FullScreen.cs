using System.Runtime.InteropServices;
using static Desktop.X11;

namespace Desktop;

/// <summary>
/// Asks the window manager for full screen. Raylib's borderless window would cover the one that the player switches to, and GNOME, which takes it for a
/// full-screen window, never lets it shrink again.
/// </summary>
internal static unsafe partial class X11FullScreen
{
    private const int ClientMessage = 33;
    private const nint ToWindowManager = 1 << 19 | 1 << 20;
    private const nuint FromProgram = 1;

    /// <summary>Read from the window manager, since the player can also change it there.</summary>
    public static bool IsOn =>
        ForWindow((display, own) => Read(display, own, "_NET_WM_STATE").Contains(XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0)));

    /// <summary>False where no window manager knows the game's window.</summary>
    public static bool Request(bool isFull) => ForWindow((display, own) =>
    {
        var request = new XEvent
        {
            Type = ClientMessage, Window = own, Message = XInternAtom(display, "_NET_WM_STATE", 0), Format = 32,
            IsAdded = isFull ? 1u : 0u, State = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0), Source = FromProgram,
        };
        XSendEvent(display, XDefaultRootWindow(display), 0, ToWindowManager, &request);
        return true;
    });

    /// <summary>Calls nothing and returns false where no window manager knows the game's window.</summary>
    private static bool ForWindow(Func<nint, nuint, bool> question)
    {
        try
        {
            nint display = XOpenDisplay(0);
            if (display == 0)
                return false;
            nint handler = XSetErrorHandler(&Ignore);   // other programs may close their windows meanwhile
            nuint root = XDefaultRootWindow(display);
            nuint own = Array.Find(Read(display, root, "_NET_CLIENT_LIST"), window => Read(display, window, "_NET_WM_PID") is [var process] && process == (nuint)Environment.ProcessId);
            bool answer = own != 0 && question(display, own);
            XCloseDisplay(display);
            XSetErrorHandler(handler);
            return answer;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    private static nuint[] Read(nint display, nuint window, string property)
    {
        nuint* values = null;
        XGetWindowProperty(display, window, XInternAtom(display, property, 0), 0, 1024, 0, 0, out _, out _, out nuint count, out _, &values);
        if (values == null)
            return [];
        nuint[] read = new Span<nuint>(values, (int)count).ToArray();
        XFree(values);
        return read;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(nint handler);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial void XGetWindowProperty(
        nint display, nuint window, nuint property, nint offset, nint length, int isDeleted, nuint wanted, out nuint type, out int format, out nuint count, out nuint left, nuint** values);

    [LibraryImport("libX11.so.6")]
    private static partial void XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static partial void XSendEvent(nint display, nuint window, int isPassedOn, nint mask, XEvent* message);

    /// <summary>As large as any X11 event, with the fields of a request for another window state.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct XEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(40)] public nuint Message;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nuint IsAdded;
        [FieldOffset(64)] public nuint State;
        [FieldOffset(80)] public nuint Source;
    }
}
