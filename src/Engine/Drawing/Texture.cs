using System.Drawing;

namespace Engine;

/// <summary>
/// Pixels for the GPU: red, green, blue, alpha, premultiplied, from the top row down. The window's side calls <see cref="Request"/> for whatever it is
/// about to draw. When <see cref="Version"/> is a new one, it uploads what <see cref="TakeChanges"/> names and says so with <see cref="Uploaded"/>.
/// </summary>
public sealed class Texture(int width, int height)
{
    /// <summary>One that was asked for ahead may take so long until it is drawn.</summary>
    private const int FramesAhead = 60;

    private const int FramesUnseen = 1;

    private byte[]? _own;
    private PixelMemory? _decoded;
    private Rectangle _changed;
    private bool _isAsked;
    private bool _wasDrawn;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public int PixelCount => Width * Height;

    /// <summary>Empty until a worker has decoded the picture, after it was uploaded, and when it was dropped.</summary>
    public ReadOnlySpan<byte> Pixels => _decoded is null ? _own : _decoded.Span;

    public int Version { get; private set; }

    /// <summary>What the window keeps for it on the GPU; disposed when the texture is dropped.</summary>
    public IDisposable? Handle { get; set; }

    /// <summary>The frame in which it was last drawn, by which unseen pictures are dropped.</summary>
    public long LastSeen { get; private set; }

    /// <summary>It is no longer to be seen, and nobody has asked for it ahead.</summary>
    internal bool IsUnused => Clock.Frame - LastSeen > (_wasDrawn ? FramesUnseen : FramesAhead);

    /// <summary>Pictures from content come from here when they are first seen; null for those that code fills.</summary>
    internal Action<Texture>? Load { get; init; }

    /// <summary>It is to be drawn in this frame. False while its pixels are still on their way.</summary>
    public bool Request()
    {
        _wasDrawn |= Clock.Frame == LastSeen + 1;           // whoever asks ahead does so once
        LastSeen = Clock.Frame;
        if (Handle is not null || !Pixels.IsEmpty)
            return true;
        if (!_isAsked)
        {
            _isAsked = true;
            Load?.Invoke(this);
        }
        return false;
    }

    /// <summary>Takes pixels that code has drawn, and may go on drawing.</summary>
    public void SetPixels(byte[] pixels)
    {
        _own = pixels;
        MarkChanged(new Rectangle(0, 0, Width, Height));
    }

    internal void SetPixels(PixelMemory pixels)
    {
        _decoded = pixels;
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

    /// <summary>The GPU has the pixels. What can be loaded again is not kept twice.</summary>
    public void Uploaded()
    {
        _decoded?.Dispose();
        _decoded = null;
    }

    internal void Drop()
    {
        _isAsked = _wasDrawn = false;
        Uploaded();
        Handle?.Dispose();
        Handle = null;
    }
}
