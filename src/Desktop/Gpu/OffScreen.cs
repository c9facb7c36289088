using Raylib_cs;

namespace Desktop;

/// <summary>A picture that is drawn aside, to be changed before it is shown.</summary>
internal sealed unsafe class OffScreen : IDisposable
{
    private readonly uint _frame = Rlgl.LoadFramebuffer();

    private OffScreen(int width, int height)
    {
        Width = width;
        Height = height;
        Texture = GpuTexture.Load(null, width, height);
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    /// <summary>A picture of this size: the one there is, or a new one in its place. What is drawn from now on goes there.</summary>
    public static OffScreen Begin(ref OffScreen? kept, int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (kept is null || kept.Width != width || kept.Height != height)
        {
            kept?.Dispose();
            kept = new OffScreen(width, height);
        }
        kept.Begin();
        return kept;
    }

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
