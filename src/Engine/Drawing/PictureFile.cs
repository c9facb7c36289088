using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Pictures from outside the content, in the usual formats of the web.</summary>
public static class PictureFile
{
    /// <summary>Null when the file is no picture. It is slow, so let a worker do it.</summary>
    public static Sprite? Decode(string name, byte[] file)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(file));
        if (codec is null)
            return null;
        using SKBitmap? pixels = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (pixels is null)
            return null;
        var texture = new Texture(pixels.Width, pixels.Height);
        texture.SetPixels(pixels.Bytes);
        return new Sprite(name, texture, new Vector2(pixels.Width, pixels.Height));
    }

    /// <summary>As a PNG file.</summary>
    public static byte[] Encode(Photo photo)
    {
        var kind = new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using SKImage image = SKImage.FromPixelCopy(kind, photo.Pixels);
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
