using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Memory that was given back, and that the C library of Linux keeps in case it is wanted again: after an hour among many pictures, a quarter of all that
/// the game takes. Elsewhere the system sees to it.
/// </summary>
internal static partial class SpareMemory
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    /// <summary>Pieces of so many bytes, as most pictures are, never wait.</summary>
    private const int LargePiece = 300_000;

    /// <summary>So much may wait: a software GPU wants it again for each frame.</summary>
    private const int UsedEachFrame = 20_000_000;

    private static readonly bool HasSettings = KeepLittle();

    /// <summary>Gives the system what nobody uses. It takes a few milliseconds.</summary>
    public static void GiveBack()
    {
        if (HasSettings)
            _ = Trim(0);
    }

    private static bool KeepLittle()
    {
        try
        {
            return OperatingSystem.IsLinux() && Set(MapThreshold, LargePiece) != 0 && Set(TrimThreshold, UsedEachFrame) != 0;
        }
        catch (TypeLoadException)
        {
            return false;                                   // another C library, which has nothing of this
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Set(int setting, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
