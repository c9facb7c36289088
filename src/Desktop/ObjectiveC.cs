using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>How programs on a Mac call the system's objects.</summary>
internal static partial class ObjectiveC
{
    public const string Library = "/usr/lib/libobjc.dylib";

    /// <summary>The name of a method, as calls need it.</summary>
    [LibraryImport(Library, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Selector(string name);
}
