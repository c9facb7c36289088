using System.Runtime.InteropServices;
using Raylib_cs;
using static Desktop.X11;

namespace Desktop;

/// <summary>Counts presses as raw events, on its own connection to the display.</summary>
internal sealed unsafe partial class X11ClickCounter : IClickCounter
{
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;
    private const int AllMasterDevices = 1;
    private const uint LeftButton = 1;

    private readonly nint _display;

    public X11ClickCounter()
    {
        try
        {
            _display = XOpenDisplay(0);
            int major = 2;
            int minor = 0;
            if (_display == 0 || XIQueryVersion(_display, ref major, ref minor) != 0)
                return;
            uint wanted = 1 << RawButtonPress;
            var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(uint), Mask = &wanted };
            XISelectEvents(_display, XDefaultRootWindow(_display), &mask, 1);
            XFlush(_display);
        }
        catch (DllNotFoundException)
        {
            // No X11 here; Raylib misses no clicks then
        }
    }

    public int Take()
    {
        int count = 0;
        XEvent next;
        while (_display != 0 && XPending(_display) > 0)
        {
            XNextEvent(_display, &next);
            if (next.Type != GenericEvent || XGetEventData(_display, &next) == 0)
                continue;
            if (next.Kind == RawButtonPress && next.Data->Detail == LeftButton)
                count++;
            XFreeEventData(_display, &next);
        }
        return Raylib.IsCursorOnScreen() ? count : 0;               // raw events come from all windows
    }

    public void Dispose()
    {
        if (_display != 0)
            XCloseDisplay(_display);
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial void XNextEvent(nint display, XEvent* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, XEvent* of);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, XEvent* of);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial void XISelectEvents(nint display, nuint window, EventMask* masks, int count);

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device;
        public int Length;
        public uint* Mask;
    }

    /// <summary>As large as any X11 event, with the fields of an extension's event.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct XEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)] public uint Detail;
    }
}
