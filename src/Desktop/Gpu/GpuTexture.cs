using Raylib_cs;

namespace Desktop;

/// <summary>A texture's pixels on the GPU, with smaller copies for where it is shown at less than half its size.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>What is shown smaller still makes do with the smallest copy.</summary>
    public const int MostHalvings = 3;

    /// <summary>Copies take a while to make. What only grows into view can do without them.</summary>
    private const int DrawsUntilCopies = 20;

    private readonly int _width;
    private readonly int _height;
    private readonly OffScreen?[] _copies = new OffScreen?[MostHalvings];      // each half as large as the one before
    private int _version;
    private int _shrunkDraws;
    private bool _hasCopies;

    private GpuTexture(Texture texture)
    {
        (_width, _height) = (texture.Width, texture.Height);
        fixed (byte* pixels = texture.Pixels)
            Id = Load(pixels, texture.Width, texture.Height);
        _version = texture.Version;
        texture.TakeChanges();
    }

    public uint Id { get; }

    /// <summary>It is shown small for long enough.</summary>
    public bool NeedsCopies => !_hasCopies && _shrunkDraws > DrawsUntilCopies;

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

    /// <summary>The copy that was halved so often; the whole one while there are none.</summary>
    public uint Halved(int times)
    {
        if (times > 0 && _hasCopies)
            return _copies[times - 1]!.Texture;
        _shrunkDraws += Math.Sign(times);
        return Id;
    }

    /// <param name="copy">Draws a picture as it is.</param>
    public void MakeCopies(ShaderProgram copy)
    {
        copy.Use();
        uint source = Id;
        for (int i = 0; i < _copies.Length; i++)
        {
            OffScreen half = OffScreen.Begin(ref _copies[i], _width >> (i + 1), _height >> (i + 1));
            copy.Read("picture", 0, source);
            Rlgl.DrawVertexArray(0, 3);
            source = half.Texture;
        }
        _hasCopies = true;
    }

    /// <summary>With the window goes all that the GPU held.</summary>
    public void Dispose()
    {
        if (!Raylib.IsWindowReady())
            return;
        Rlgl.UnloadTexture(Id);
        foreach (OffScreen? copy in _copies)
            copy?.Dispose();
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
