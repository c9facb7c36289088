using Raylib_cs;

namespace Desktop;

/// <summary>A picture that is drawn aside, to be changed before it is shown.</summary>
internal sealed unsafe class OffScreen : IDisposable
{
    private const int TextureWrapS = 0x2802;
    private const int TextureWrapT = 0x2803;
    private const int TextureMinFilter = 0x2801;
    private const int TextureMagFilter = 0x2800;
    private const int Linear = 0x2601;
    private const int ClampToEdge = 0x812F;

    private readonly uint _frame;

    public OffScreen(int width, int height)
    {
        Width = width;
        Height = height;
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        foreach ((int parameter, int value) in (ReadOnlySpan<(int, int)>)[(TextureMinFilter, Linear), (TextureMagFilter, Linear), (TextureWrapS, ClampToEdge), (TextureWrapT, ClampToEdge)])
            Rlgl.TextureParameters(Texture, parameter, value);
        _frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    /// <summary>A picture of this size: the one there is, or a new one in its place.</summary>
    public static OffScreen Fit(ref OffScreen? kept, int width, int height)
    {
        if (kept is not null && kept.Width == width && kept.Height == height)
            return kept;
        kept?.Dispose();
        return kept = new OffScreen(width, height);
    }

    /// <summary>What is drawn from now on goes here.</summary>
    public void Begin()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(Texture);
    }
}
