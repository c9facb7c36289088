using Raylib_cs;

namespace Desktop;

/// <summary>A texture's pixels on the GPU. Pictures also get smaller copies, for the window mostly shows them at half their size.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    private const int TextureMinFilter = 0x2801;
    private const int TextureMagFilter = 0x2800;
    private const int TextureWrapS = 0x2802;
    private const int TextureWrapT = 0x2803;
    private const int Linear = 0x2601;
    private const int LinearOfNearestCopy = 0x2701;
    private const int ClampToEdge = 0x812F;

    private int _version;

    private GpuTexture(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels)
            Id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        bool changesOften = texture.Version > 1;
        if (!changesOften)
        {
            int copies = 0;
            Rlgl.GenTextureMipmaps(Id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &copies);
        }
        Rlgl.TextureParameters(Id, TextureMinFilter, changesOften ? Linear : LinearOfNearestCopy);
        Rlgl.TextureParameters(Id, TextureMagFilter, Linear);
        Rlgl.TextureParameters(Id, TextureWrapS, ClampToEdge);
        Rlgl.TextureParameters(Id, TextureWrapT, ClampToEdge);
        _version = texture.Version;
    }

    public uint Id { get; }

    /// <summary>The GPU's texture with the newest pixels; 0 while they are still on their way.</summary>
    public static uint IdOf(Texture texture)
    {
        if (!texture.See())
            return 0;
        if (texture.Handle is not GpuTexture gpu)
        {
            texture.Handle = gpu = new GpuTexture(texture);
            texture.TakeChanges();
            texture.Uploaded();
        }
        else if (gpu._version != texture.Version && texture.Pixels is not null)
        {
            gpu.Update(texture);
            texture.Uploaded();
        }
        return gpu.Id;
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
        Rlgl.TextureParameters(Id, TextureMinFilter, Linear);           // the smaller copies are out of date now
        fixed (byte* pixels = texture.Pixels)                           // whole rows, which lie in memory as the GPU wants them
            Rlgl.UpdateTexture(Id, 0, part.Y, texture.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, pixels + part.Y * texture.Width * 4);
    }
}
