using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>The full screen of the window's green button. The menu bar and the Dock would cover Raylib's borderless window.</summary>
internal static partial class MacFullScreen
{
    /// <summary>NSWindowStyleMaskFullScreen</summary>
    private const nuint FullScreen = 1 << 14;

    /// <summary>Read from the window, since the player can also change it there.</summary>
    public static bool IsOn => (Read(Window, ObjectiveC.Selector("styleMask")) & FullScreen) != 0;

    private static unsafe nint Window => (nint)Raylib.GetWindowHandle();

    public static void Toggle() => Call(Window, ObjectiveC.Selector("toggleFullScreen:"), 0);

    [LibraryImport(ObjectiveC.Library, EntryPoint = "objc_msgSend")]
    private static partial nuint Read(nint target, nint selector);

    [LibraryImport(ObjectiveC.Library, EntryPoint = "objc_msgSend")]
    private static partial void Call(nint target, nint selector, nint sender);
}
