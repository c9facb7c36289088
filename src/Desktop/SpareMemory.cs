using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Memory that was given back, but that the C library of Linux keeps in case it is wanted again: after a few minutes among many pictures a quarter of
/// all that the game takes. Other systems see to it themselves.
/// </summary>
internal sealed partial class SpareMemory
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    /// <summary>Pieces of so many bytes, as most pictures are, never wait.</summary>
    private const int LargePiece = 100_000;

    /// <summary>So much may wait: a software GPU wants it again for each frame.</summary>
    private const int UsedEachFrame = 20_000_000;

    private readonly bool _hasSettings;

    /// <summary>To be made before anything large is loaded.</summary>
    public SpareMemory()
    {
        try
        {
            _hasSettings = OperatingSystem.IsLinux() && Set(MapThreshold, LargePiece) != 0 && Set(TrimThreshold, UsedEachFrame) != 0;
        }
        catch (TypeLoadException)
        {
            // Another C library, which has nothing of this
        }
    }

    /// <summary>Gives the system what nobody uses. It takes a few milliseconds.</summary>
    public void GiveBack()
    {
        if (_hasSettings)
            _ = Trim(0);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Set(int setting, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
