using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Subclasses the window: counts presses in its messages and passes them on.</summary>
internal sealed unsafe partial class WindowsClickCounter : IClickCounter
{
    private const int WindowProcedure = -4;
    private const uint LeftButtonDown = 0x201;

    private readonly WindowProc _procedure;                        // the system calls it, so it must not be collected
    private readonly nint _window = (nint)Raylib.GetWindowHandle();
    private readonly nint _next;
    private int _presses;

    public WindowsClickCounter()
    {
        _procedure = Count;
        _next = SetWindowLongPtrW(_window, WindowProcedure, Marshal.GetFunctionPointerForDelegate(_procedure));
    }

    private delegate nint WindowProc(nint window, uint message, nint first, nint second);

    public int Take()
    {
        int presses = _presses;
        _presses = 0;
        return presses;
    }

    public void Dispose() => SetWindowLongPtrW(_window, WindowProcedure, _next);

    private nint Count(nint window, uint message, nint first, nint second)
    {
        if (message == LeftButtonDown)
            _presses++;
        return CallWindowProcW(_next, window, message, first, second);
    }

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport("user32.dll")]
    private static partial nint CallWindowProcW(nint listener, nint window, uint message, nint first, nint second);
}
