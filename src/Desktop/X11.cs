using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>What everybody needs who has a connection of his own to the display of a Linux desktop. Each throws <see cref="DllNotFoundException"/> where there is no X11.</summary>
internal static partial class X11
{
    /// <param name="name">0: that of the game's window.</param>
    /// <returns>0 when there is none.</returns>
    [LibraryImport("libX11.so.6")]
    public static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    public static partial void XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    public static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    public static partial void XFlush(nint display);
}
