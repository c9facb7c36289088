using Game.Gacha;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// A collectible card, "cards/card_10.svg". The single drawing is the source of several bundles: with the whole card, its pieces, and what is visible where
/// pieces are missing.
/// </summary>
public sealed class CardMaker : IMaker
{
    private const float SmallScale = 0.03f;

    /// <summary>The small picture is enlarged to this scale, so that no single pixels are visible.</summary>
    private const float SoftScale = 0.12f;

    private const float ShadowScale = 0.6f;

    /// <summary>Removes details that are too small to be cut with scissors.</summary>
    private const float ShadowBlur = 2.3f;

    /// <summary>The blur of the card's colours behind its shadow.</summary>
    private const float GlassBlur = 36f;

    /// <summary>How much of these colours is mixed into the lamp's light.</summary>
    private const float GlassShare = 0.6f;

    private static readonly SKColor Shade = new(0x1B, 0x1A, 0x46);
    private static readonly SKColor Ember = new(0xB2, 0x5A, 0x48);
    private static readonly SKColor Lamp = new(0xFF, 0xDC, 0x96);
    private static readonly SKColor LampAside = new(0xA2, 0x84, 0x9C);

    private static readonly SKRect Frame = SKRect.Create(1800f, 1200f);

    /// <summary>The whole drawing, which goes on beyond the frame on all sides.</summary>
    private static readonly SKRect Stage = new(-400f, -80f, 2200f, 1280f);

    /// <summary>The card's frame, relative to the upper left corner of the drawing.</summary>
    private static readonly SKRect InStage = SKRect.Create(-Stage.Left, -Stage.Top, Frame.Width, Frame.Height);

    /// <summary>A colour matrix: the light of the card, seen through a night of #2A2E5C.</summary>
    private static readonly float[] Night =
    [
        0.42f, 0f, 0f, 0f, 0.03f, 0f, 0.42f, 0f, 0f, 0.035f, 0f, 0f, 0.55f, 0f, 0.12f, 0f, 0f, 0f, 1f, 0f,
    ];

    public int Version => 6;

    public bool Takes(Source source) => IsCard(source);

    public IEnumerable<string> BundlesOf(Source source) =>
        [source.Name, CardPictures.PieceBundle(source.Name), CardPictures.BackgroundBundle(source.Name), CardPictures.EmptyBundle(source.Name)];

    public void Make(Source source, Output output)
    {
        var drawing = new SvgFile(source);
        string card = source.Name;
        if (source.Bundle == card)
            output.Add(Whole(drawing, CardPictures.CardPath(card)));
        else if (source.Bundle == CardPictures.PieceBundle(card))
            Cut(drawing, card, output);
        else if (source.Bundle == CardPictures.BackgroundBundle(card))
            output.Add(Shadow(drawing, CardPictures.BackgroundPath(card)));
        else
            output.Add(Dark(drawing, CardPictures.EmptyPath(card)));
    }

    internal static bool IsCard(Source source) => source.Path.StartsWith("cards/", StringComparison.Ordinal) && source.Extension == ".svg";

    private static Picture Whole(SvgFile drawing, string name)
    {
        using SKBitmap pixels = drawing.Draw(Stage, 1f);
        return new Picture(name, pixels, InStage);
    }

    /// <summary>Draws the whole card first and then cuts it, because filters also use pixels beyond the edge.</summary>
    private static void Cut(SvgFile drawing, string card, Output output)
    {
        using SKBitmap pixels = drawing.Draw(Frame, 1f);
        int width = pixels.Width / CardPictures.Columns;
        int height = pixels.Height / CardPictures.Rows;
        for (int i = 0; i < CardPictures.PieceCount; i++)
        {
            using var piece = new SKBitmap();
            pixels.ExtractSubset(piece, SKRectI.Create(i % CardPictures.Columns * width, i / CardPictures.Columns * height, width, height));
            output.Add(new Picture($"{CardPictures.AtlasPath(card)}/{CardPictures.PieceId(card, i + 1)}", piece, piece.Info.Rect));
        }
    }

    private static Picture Dark(SvgFile drawing, string name)
    {
        using SKBitmap whole = drawing.Draw(Stage, 0.25f);
        using SKBitmap small = whole.Resize(InfoOf(SmallScale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        SKImageInfo info = InfoOf(SoftScale);
        using var soft = new SKBitmap(info);
        using (var canvas = new SKCanvas(soft))
        using (var paint = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix(Night) })
        using (SKImage image = SKImage.FromBitmap(small))
            canvas.DrawImage(image, info.Rect, new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
        return new Picture(name, soft, InStage, SoftScale);
    }

    /// <summary>The card as three layers of coloured paper in front of a lamp: a hint for players who have none of its pieces yet.</summary>
    private static Picture Shadow(SvgFile drawing, string name)
    {
        using SKBitmap whole = drawing.Draw(Stage, ShadowScale);
        using SKBitmap cut = Blurred(whole, ShadowBlur);
        using SKBitmap glass = Blurred(whole, GlassBlur);
        using var canvas = new SKCanvas(cut);
        using SKBitmap frame = drawing.Draw(Frame, 0.1f);
        float usual = frame.Pixels.Average(Brightness);
        cut.Pixels = [.. cut.Pixels.Zip(glass.Pixels, (pixel, color) =>
            Through(color, Mix(Mix(Shade, Ember, Above(0.62f * usual, pixel)), Lamp, Above(Math.Min(0.82f, 1.3f * usual), pixel))))];
        using var light = new SKPaint
        {
            BlendMode = SKBlendMode.Multiply,
            Shader = SKShader.CreateRadialGradient(new SKPoint(cut.Width / 2f, cut.Height * 0.42f), cut.Width * 0.55f, [SKColors.White, LampAside], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(cut.Info.Rect, light);
        canvas.Flush();
        return new Picture(name, cut, InStage, ShadowScale);
    }

    private static SKBitmap Blurred(SKBitmap picture, float radius)
    {
        var soft = new SKBitmap(picture.Info);
        using var canvas = new SKCanvas(soft);
        using SKImage image = SKImage.FromBitmap(picture);
        using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(radius, radius, SKShaderTileMode.Clamp) };
        canvas.DrawImage(image, 0f, 0f, SKSamplingOptions.Default, blur);
        return soft;
    }

    /// <summary>The colour of light after it has passed through coloured paper. The strongest part of the colour is not reduced.</summary>
    private static SKColor Through(SKColor paper, SKColor light)
    {
        float most = MathF.Max(1f, Math.Max(paper.Red, Math.Max(paper.Green, paper.Blue)));
        return new SKColor(Part(paper.Red, light.Red), Part(paper.Green, light.Green), Part(paper.Blue, light.Blue));

        byte Part(byte own, byte lit) => (byte)(lit * float.Lerp(1f, own / most, GlassShare));
    }

    private static float Brightness(SKColor color) => ((0.299f * color.Red) + (0.587f * color.Green) + (0.114f * color.Blue)) / 255f;

    /// <summary>A threshold with a narrow transition: 1 for pixels brighter than the edge, 0 for the others.</summary>
    private static float Above(float edge, SKColor pixel) => Math.Clamp(((Brightness(pixel) - edge) / 0.03f) + 0.5f, 0f, 1f);

    private static SKColor Mix(SKColor from, SKColor to, float share) =>
        new(Mix(from.Red, to.Red, share), Mix(from.Green, to.Green, share), Mix(from.Blue, to.Blue, share));

    private static byte Mix(byte from, byte to, float share) => (byte)float.Lerp(from, to, share);

    private static SKImageInfo InfoOf(float scale) =>
        new((int)(Stage.Width * scale), (int)(Stage.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
}
