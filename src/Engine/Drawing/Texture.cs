using System.Drawing;

namespace Engine;

/// <summary>
/// Pixels for the GPU: premultiplied RGBA, from the top row down. The window calls <see cref="Request"/> for each texture that it is about to draw. When
/// <see cref="Version"/> has changed, it uploads the part that <see cref="TakeChanges"/> returns, and then calls <see cref="Uploaded"/>.
/// </summary>
public sealed class Texture(int width, int height)
{
    /// <summary>How long a texture that was requested ahead is kept before it is drawn.</summary>
    private const int FramesAhead = 60;

    private const int FramesUnseen = 1;

    private byte[]? _own;
    private PixelMemory? _decoded;
    private Rectangle _changed;
    private bool _isRequested;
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

    /// <summary>It is no longer on screen, and was not requested ahead.</summary>
    internal bool IsUnused => Clock.Frame - LastSeen > (_wasDrawn ? FramesUnseen : FramesAhead);

    /// <summary>Loads a picture of the content when it is first requested; null for those that code fills.</summary>
    internal Action<Texture>? Load { get; init; }

    /// <summary>Call it in each frame in which the texture is drawn. It starts loading if necessary; false until the pixels are there.</summary>
    public bool Request()
    {
        _wasDrawn |= Clock.Frame == LastSeen + 1;           // a request ahead comes only once
        LastSeen = Clock.Frame;
        if (Handle is not null || !Pixels.IsEmpty)
            return true;
        if (!_isRequested)
        {
            _isRequested = true;
            Load?.Invoke(this);
        }
        return false;
    }

    /// <summary>Takes pixels that code has drawn, and may go on changing.</summary>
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

    /// <summary>The GPU has the pixels. A copy that can be loaded again is freed.</summary>
    public void Uploaded()
    {
        _decoded?.Dispose();
        _decoded = null;
    }

    internal void Drop()
    {
        _isRequested = _wasDrawn = false;
        Uploaded();
        Handle?.Dispose();
        Handle = null;
    }
}
