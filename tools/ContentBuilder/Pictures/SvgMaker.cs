using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Converts drawings to sprites. A drawing without a list becomes one sprite of the same size. If there is a list beside it ("kit.sprites" for "kit.svg"), each
/// line of the list makes a sprite from one group. A list can also refer to a drawing elsewhere, so that a bundle can have its own pictures from a shared
/// drawing.
/// </summary>
public sealed class SvgMaker : IMaker
{
    /// <summary>How far shadows can extend beyond a sprite's box.</summary>
    private const float Around = 64f;

    private const string ListExtension = ".sprites";
    private const string DrawingMark = "drawing=";
    private const string LenderMark = " from=";

    public int Version => 4;

    public bool Takes(Source source) => IsDrawing(source) && !PlaceDrawingMaker.IsPlace(source);

    internal static bool IsDrawing(Source source) => source.Extension switch
    {
        ".svg" => !source.Path.StartsWith("art/chara/", StringComparison.Ordinal) && !CardMaker.IsCard(source),
        ListExtension => source.Text().StartsWith(DrawingMark, StringComparison.Ordinal),
        _ => false,
    };

    public void Make(Source source, Output output)
    {
        if (source.Extension == ListExtension)
        {
            string[] lines = source.Text().Split('\n');
            string[] files = lines[0][DrawingMark.Length..].Trim().Split(LenderMark);
            var named = new SvgFile(source.Part(files[0], 1));
            if (files is [_, var lender] && lender.Split(' ', 2) is [var path, var borrowed])
                named.Borrow(borrowed, new SvgFile(source.Part(path, 1)));
            Make(lines[1..], source.Path, 2, named, source.Folder, output);
            return;
        }
        var drawing = new SvgFile(source);
        string listPath = Path.ChangeExtension(source.Path, ListExtension);
        if (source.Other(listPath) is { } list)
        {
            Make(list.Text().Split('\n'), listPath, 1, drawing, source.Folder, output);
            return;
        }
        using SKBitmap pixels = drawing.Draw(drawing.Box, 1f);
        output.Add(new Picture(source.Name, pixels, pixels.Info.Rect));
    }

    private static void Make(string[] list, string listPath, int firstLine, SvgFile drawing, string folder, Output output)
    {
        IEnumerable<SpriteLine> lines = list
            .Select((text, index) => (Text: text, Location: $"{listPath}({index + firstLine})"))
            .Where(line => line.Text.Trim() is not ("" or ['#', ..]))
            .Select(line => new SpriteLine(line.Text, line.Location, drawing));
        foreach (Picture picture in lines.ToArray().SelectInParallel(line => Draw(drawing, line, folder)))
            output.Add(picture);
    }

    private static Picture Draw(SvgFile drawing, SpriteLine line, string folder)
    {
        SKRect around = line.IsWholeDrawing || line.IsCloseUp ? line.Box : SKRect.Inflate(line.Box, Around, Around);
        using SKBitmap pixels = line.Group == SpriteLine.Everything
            ? drawing.Draw(around, line.Scale * line.Zoom)
            : drawing.Draw(line.Group, around, line.Scale * line.Zoom, line.Colour);
        if (line.Blur > 0f)
            Blur(pixels, line.Blur * line.Scale * line.Zoom);
        var box = SKRect.Create((line.Box.Left - around.Left) * line.Zoom, (line.Box.Top - around.Top) * line.Zoom,
            line.Box.Width * line.Zoom, line.Box.Height * line.Zoom);
        return new Picture(folder == "" ? line.Name : $"{folder}/{line.Name}", pixels, box, line.Scale) { Border = line.Border };
    }

    /// <summary>Blurs the picture, but keeps its edges in place.</summary>
    private static void Blur(SKBitmap pixels, float spread)
    {
        using SKBitmap sharp = pixels.Copy();
        using var canvas = new SKCanvas(pixels);
        using SKImageFilter filter = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
        canvas.DrawBitmap(sharp, 0, 0, SKSamplingOptions.Default, paint);
    }
}
