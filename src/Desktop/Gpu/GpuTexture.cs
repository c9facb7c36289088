using Raylib_cs;

namespace Desktop;

/// <summary>A texture's pixels on the GPU, with smaller copies for where it is shown at less than half its size.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>Copies take a while to make. What only grows into view can do without them.</summary>
    private const int DrawsUntilCopies = 20;

    private int _version;
    private int _shrunkDraws;
    private bool _hasCopies;
    private bool _usesCopies;

    private GpuTexture(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels)
            Id = Load(pixels, texture.Width, texture.Height);
        _version = texture.Version;
        texture.TakeChanges();
    }

    public uint Id { get; }

    /// <summary>An empty or filled texture that is smooth and does not repeat.</summary>
    public static uint Load(void* pixels, int width, int height)
    {
        uint id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }

    /// <summary>The GPU's texture with the newest pixels; null while they are still on their way.</summary>
    public static GpuTexture? Of(Texture texture)
    {
        if (!texture.See())
            return null;
        if (texture.Handle is not GpuTexture gpu)
            texture.Handle = gpu = new GpuTexture(texture);
        else if (gpu._version == texture.Version || texture.Pixels.IsEmpty)
            return gpu;
        else
            gpu.Update(texture);
        texture.Uploaded();
        return gpu;
    }

    /// <summary>Makes it the one that is drawn with.</summary>
    /// <param name="isShrunk">Some of it is shown at less than half its size.</param>
    public void Use(Texture texture, bool isShrunk)
    {
        if (isShrunk && !_hasCopies && ++_shrunkDraws > DrawsUntilCopies)
        {
            int copies = 0;
            Rlgl.GenTextureMipmaps(Id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &copies);
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, -55);         // at half size nothing is as sharp as the whole one
            _hasCopies = true;
        }
        if (_usesCopies != (isShrunk && _hasCopies))
        {
            _usesCopies = !_usesCopies;
            Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, _usesCopies ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        }
        Rlgl.EnableTexture(Id);
    }

    /// <summary>With the window goes all that the GPU held.</summary>
    public void Dispose()
    {
        if (Raylib.IsWindowReady())
            Rlgl.UnloadTexture(Id);
    }

    private void Update(Texture texture)
    {
        System.Drawing.Rectangle part = texture.TakeChanges();
        _version = texture.Version;
        _hasCopies = false;
        fixed (byte* pixels = texture.Pixels)                           // whole rows, which lie in memory as the GPU wants them
            Rlgl.UpdateTexture(Id, 0, part.Y, texture.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, pixels + part.Y * texture.Width * 4);
    }
}
