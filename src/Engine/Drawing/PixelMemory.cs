using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The pixels of a picture on their way to the GPU, in native memory. That is freed at once, while the garbage collector would keep it for long.
/// </summary>
internal sealed unsafe class PixelMemory(int length) : IDisposable
{
    private byte* _bytes = (byte*)NativeMemory.Alloc((nuint)length);

    ~PixelMemory() => NativeMemory.Free(_bytes);

    public Span<byte> Span => new(_bytes, _bytes is null ? 0 : length);

    public void Dispose()
    {
        NativeMemory.Free(_bytes);
        _bytes = null;
        GC.SuppressFinalize(this);
    }
}
