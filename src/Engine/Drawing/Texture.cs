namespace Engine;

/// <summary>
/// Pixels for the GPU: red, green, blue, alpha, premultiplied, from the top row down. The window's side uploads what <see cref="Version"/>
/// says is new and keeps its own handle in <see cref="Handle"/>.
/// </summary>
public sealed class Texture(int width, int height)
{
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
        Version++;
    }
}
