using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Drawings of places and close-ups. All solid pictures in them get a hit mask. Each thing with a clear edge also gets two pictures without a mask, which the
/// game draws behind it while it can be tapped: its edge in light ("lamp~rim") and a glow around it ("lamp~glow").
/// </summary>
public sealed class PlaceDrawingMaker : IMaker
{
    private const float RimScale = 0.35f;
    private const float GlowScale = 0.1f;
    private const float RimReach = 12f;
    private const float GlowReach = 96f;

    /// <summary>A picture that covers more of the place than this is background, not a thing.</summary>
    private const float MostOfPlace = 0.25f;

    /// <summary>How many solid pixels there must be for each one that is almost solid.</summary>
    private const int LeastSolid = 5;

    private static readonly SKColor Rim = SKColor.Parse("#FFD978");
    private static readonly SKColor Glow = SKColor.Parse("#FFB347");

    private readonly SvgMaker _drawings = new();

    public int Version => 7;

    public bool Takes(Source source) => IsPlace(source) && SvgMaker.IsDrawing(source);

    public void Make(Source source, Output output)
    {
        _drawings.Make(source, output);
        HitMaskMaker.AddTo(output);
        foreach (Picture[] lights in output.Pictures.SelectInParallel(picture => IsThing(picture) ? LightsOf(picture) : []))
            Array.ForEach(Array.FindAll(lights, light => light.Width > 1), output.Add);
    }

    /// <summary>True if the file is in one of the folders for maps.</summary>
    internal static bool IsPlace(Source source) => source.Bundle != Bundle.BuiltIn && source.Name.Split('/')[0] is "bg" or "zmbg";

    /// <summary>True for a picture that is not scaled and has a clear edge, because a soft shadow has no edge that could shine.</summary>
    private static bool IsThing(Picture picture) =>
        picture.Width > 1 && MathF.Abs(picture.Width - picture.Seen.Width) < 1f
        && picture.Width * picture.Height < picture.Size.X * picture.Size.Y * MostOfPlace
        && IsCutOut(PackedPixels.Unpack(picture.Packed, picture.Width, picture.Height));

    private static bool IsCutOut(ReadOnlySpan<byte> pixels)
    {
        int solid = 0, soft = 0;
        for (int i = 3; i < pixels.Length; i += 4)
        {
            solid += pixels[i] > 240 ? 1 : 0;
            soft += pixels[i] is > 165 and <= 240 ? 1 : 0;      // shadows have a lower alpha
        }
        return solid > soft * LeastSolid;
    }

    private static Picture[] LightsOf(Picture picture)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        PackedPixels.Unpack(picture.Packed, picture.Width, picture.Height).CopyTo(pixels.GetPixelSpan());
        using SKImageFilter solid = Alpha(6f, -4.9f, SKColors.White, null);     // the picture without its shadow
        return
        [
            Draw("~rim", RimScale, RimReach, Alpha(9f, -0.9f, Rim, SKImageFilter.CreateBlur(3f, 3f, solid))),
            Draw("~glow", GlowScale, GlowReach, Alpha(1.25f, 0f, Glow, SKImageFilter.CreateBlur(30f, 30f, solid))),
        ];

        Picture Draw(string ending, float scale, float reach, SKImageFilter light)
        {
            SKRect around = SKRect.Inflate(picture.Seen, reach, reach);
            using var whole = new SKBitmap(Info(around, 1f));
            using (var canvas = new SKCanvas(whole))
            using (light)
            using (var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlendMode(SKBlendMode.DstOut, light, solid) })
            {
                canvas.Clear(SKColors.Transparent);
                canvas.DrawBitmap(pixels, reach, reach, new SKSamplingOptions(SKFilterMode.Nearest), paint);
            }
            using SKBitmap small = whole.Resize(Info(around, scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            SKRect box = SKRect.Create(-around.Left, -around.Top, picture.Size.X, picture.Size.Y);
            return new Picture(picture.Name + ending, small, box, scale) { Atlas = $"{picture.Atlas}~light" };
        }
    }

    private static SKImageInfo Info(SKRect area, float scale) =>
        new((int)MathF.Ceiling(area.Width * scale), (int)MathF.Ceiling(area.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Fills the picture with one colour, and changes its alpha by a linear function.</summary>
    private static SKImageFilter Alpha(float slope, float intercept, SKColor colour, SKImageFilter? of)
    {
        float[] matrix =
        [
            0f, 0f, 0f, 0f, colour.Red / 255f, 0f, 0f, 0f, 0f, colour.Green / 255f, 0f, 0f, 0f, 0f, colour.Blue / 255f, 0f, 0f, 0f, slope, intercept,
        ];
        return SKImageFilter.CreateColorFilter(SKColorFilter.CreateColorMatrix(matrix), of);
    }
}
