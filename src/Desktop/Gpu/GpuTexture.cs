using Raylib_cs;

namespace Desktop;

/// <summary>A texture on the GPU, with mip levels for where it is shown at less than half its size.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>Anything shown even smaller uses the last one.</summary>
    public const int MipLevels = 3;

    /// <summary>Mip levels take a while to make. A picture that is only growing into view can do without them.</summary>
    private const int DrawsUntilMips = 20;

    private readonly int _width;
    private readonly int _height;
    private readonly RenderTarget?[] _mips = new RenderTarget?[MipLevels];      // each half as large as the one before
    private int _version;
    private int _shrunkDraws;
    private bool _hasMips;

    private GpuTexture(Texture texture)
    {
        (_width, _height) = (texture.Width, texture.Height);
        fixed (byte* pixels = texture.Pixels)
            Id = Load(pixels, texture.Width, texture.Height);
        _version = texture.Version;
        texture.TakeChanges();
    }

    public uint Id { get; }

    /// <summary>It has been shown small for long enough.</summary>
    public bool NeedsMips => !_hasMips && _shrunkDraws > DrawsUntilMips;

    /// <summary>Creates a texture, empty if there are no pixels, with linear filtering and clamped edges.</summary>
    public static uint Load(void* pixels, int width, int height)
    {
        uint id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }

    /// <summary>The GPU's texture, with the latest pixels; null while they are still being decoded.</summary>
    public static GpuTexture? Of(Texture texture)
    {
        if (!texture.Request())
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

    /// <summary>Returns a mip level, or the full texture while there are none.</summary>
    public uint Mip(int level)
    {
        if (level > 0 && _hasMips)
            return _mips[level - 1]!.Texture;
        _shrunkDraws += Math.Sign(level);
        return Id;
    }

    /// <param name="copy">Draws a picture unchanged.</param>
    public void MakeMips(ShaderProgram copy)
    {
        copy.Use();
        uint source = Id;
        for (int i = 0; i < _mips.Length; i++)
        {
            RenderTarget half = RenderTarget.Begin(ref _mips[i], _width >> (i + 1), _height >> (i + 1));
            copy.SetTexture("picture", 0, source);
            Rlgl.DrawVertexArray(0, 3);
            source = half.Texture;
        }
        _hasMips = true;
    }

    /// <summary>Once the window is closed, the GPU has freed everything itself.</summary>
    public void Dispose()
    {
        if (!Raylib.IsWindowReady())
            return;
        Rlgl.UnloadTexture(Id);
        foreach (RenderTarget? mip in _mips)
            mip?.Dispose();
    }

    private void Update(Texture texture)
    {
        System.Drawing.Rectangle part = texture.TakeChanges();
        _version = texture.Version;
        _hasMips = false;
        fixed (byte* pixels = texture.Pixels)                           // whole rows, because they are contiguous in memory
            Rlgl.UpdateTexture(Id, 0, part.Y, texture.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, pixels + part.Y * texture.Width * 4);
    }
}
