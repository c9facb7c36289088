using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The heap of the C library on Linux keeps freed memory for later: after a few minutes of many pictures, a quarter of all that the game uses. Other systems
/// return it by themselves.
/// </summary>
internal sealed partial class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    /// <summary>Blocks of this size and more, as most pictures are, are always returned at once.</summary>
    private const int LargePiece = 100_000;

    /// <summary>Up to this much is kept, since a software GPU needs it again in each frame.</summary>
    private const int UsedEachFrame = 20_000_000;

    private readonly bool _hasSettings;

    /// <summary>Create it before anything large is loaded.</summary>
    public NativeHeap()
    {
        try
        {
            _hasSettings = OperatingSystem.IsLinux() && Mallopt(MapThreshold, LargePiece) != 0 && Mallopt(TrimThreshold, UsedEachFrame) != 0;
        }
        catch (TypeLoadException)
        {
            // Another C library, which has no such settings
        }
    }

    /// <summary>Returns unused memory to the system. It takes a few milliseconds.</summary>
    public void Trim()
    {
        if (_hasSettings)
            _ = MallocTrim(0);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Mallopt(int setting, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int MallocTrim(nint kept);
}
