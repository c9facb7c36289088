using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Stands where a picture should be: a frame with the name that content asked for.</summary>
internal static class MissingPicture
{
    private const int Width = 320;
    private const int Height = 96;

    public static Sprite Draw(string name)
    {
        using var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels))
        using (var paint = new SKPaint { Color = new SKColor(0xE8, 0x61, 0x3F), IsAntialias = true })
        using (var font = new SKFont(SKTypeface.Default, 24))
        {
            canvas.Clear(new SKColor(0x12, 0x13, 0x2C, 0xC0));
            float width = font.MeasureText(name);
            font.Size *= MathF.Min(1f, (Width - 24) / MathF.Max(1f, width));
            canvas.DrawText(name, Width / 2f, Height / 2f + font.Size / 3f, SKTextAlign.Center, font, paint);
            paint.IsStroke = true;
            paint.StrokeWidth = 6;
            canvas.DrawRect(3, 3, Width - 6, Height - 6, paint);
        }
        var texture = new Texture(Width, Height);
        texture.SetPixels(pixels.GetPixelSpan().ToArray());
        return new Sprite(name, texture, new Vector2(Width, Height));
    }
}
