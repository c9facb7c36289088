using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Replaces the method that receives the window's presses: counts them and passes them on.</summary>
internal sealed unsafe partial class MacClickCounter : IClickCounter
{
    private readonly MouseDown _own;                               // the system calls it, so it must not be collected
    private readonly nint _method = FindMethod(FindClass("GLFWContentView"), ObjectiveC.Selector("mouseDown:"));
    private readonly delegate* unmanaged<nint, nint, nint, void> _next;
    private int _presses;

    public MacClickCounter()
    {
        _own = Count;
        _next = (delegate* unmanaged<nint, nint, nint, void>)Replace(_method, Marshal.GetFunctionPointerForDelegate(_own));
    }

    private delegate void MouseDown(nint view, nint selector, nint press);

    public int Take()
    {
        int presses = _presses;
        _presses = 0;
        return presses;
    }

    public void Dispose() => Replace(_method, (nint)_next);

    private void Count(nint view, nint selector, nint press)
    {
        _presses++;
        _next(view, selector, press);
    }

    [LibraryImport(ObjectiveC.Library, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint FindClass(string name);

    [LibraryImport(ObjectiveC.Library, EntryPoint = "class_getInstanceMethod")]
    private static partial nint FindMethod(nint owner, nint selector);

    /// <summary>Returns the code that the method had before.</summary>
    [LibraryImport(ObjectiveC.Library, EntryPoint = "method_setImplementation")]
    private static partial nint Replace(nint method, nint code);
}
