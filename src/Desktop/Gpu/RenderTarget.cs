using Raylib_cs;

namespace Desktop;

/// <summary>A texture that can be drawn into, to be changed before it is shown.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _framebuffer = Rlgl.LoadFramebuffer();

    private RenderTarget(int width, int height)
    {
        Width = width;
        Height = height;
        Texture = GpuTexture.Load(null, width, height);
        Rlgl.FramebufferAttach(_framebuffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    /// <summary>Makes a target of this size the current one. <paramref name="kept"/> is reused if it fits, and replaced if not.</summary>
    public static RenderTarget Begin(ref RenderTarget? kept, int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (kept is null || kept.Width != width || kept.Height != height)
        {
            kept?.Dispose();
            kept = new RenderTarget(width, height);
        }
        kept.Begin();
        return kept;
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(_framebuffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(_framebuffer);
        Rlgl.UnloadTexture(Texture);
    }
}
