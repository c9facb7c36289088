using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Shared by all that open their own connection to the X11 display. Each call throws <see cref="DllNotFoundException"/> where there is no X11.
/// </summary>
internal static partial class X11
{
    /// <param name="name">0 for the default display, where the game's window is.</param>
    /// <returns>0 when there is no display.</returns>
    [LibraryImport("libX11.so.6")]
    public static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    public static partial void XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    public static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    public static partial void XFlush(nint display);
}
