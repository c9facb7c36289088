using System.Drawing;

namespace Engine;

/// <summary>
/// Pixels for the GPU: red, green, blue, alpha, premultiplied, from the top row down. When <see cref="Version"/> is a new one, the window's
/// side takes the changed part with <see cref="TakeChanges"/> and uploads it; it keeps its own handle in <see cref="Handle"/>.
/// </summary>
public sealed class Texture(int width, int height)
{
    private Rectangle _changed;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Null until a worker has decoded the picture, and again after it was dropped.</summary>
    public byte[]? Pixels { get; private set; }

    public int Version { get; private set; }

    public object? Handle { get; set; }

    /// <summary>The frame in which it was last drawn, by which unseen pictures are dropped.</summary>
    public long LastSeen { get; internal set; }

    /// <summary>Asked for when the texture is to be drawn and has no pixels.</summary>
    internal Action<Texture>? Load { get; init; }

    public void SetPixels(byte[]? pixels)
    {
        Pixels = pixels;
        MarkChanged(new Rectangle(0, 0, Width, Height));
    }

    /// <summary>Some of <see cref="Pixels"/> were written to.</summary>
    public void MarkChanged(Rectangle part)
    {
        _changed = _changed.IsEmpty ? part : Rectangle.Union(_changed, part);
        Version++;
    }

    /// <summary>The smallest rectangle around all changes since the last call, in pixels from the top left.</summary>
    public Rectangle TakeChanges()
    {
        Rectangle changed = _changed;
        _changed = Rectangle.Empty;
        return changed;
    }
}
