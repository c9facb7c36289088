using System.Text;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Drawings become sprites. One without a list is one sprite, as large as the drawing. With a list beside it ("kit.sprites" for "kit.svg")
/// each line of the list makes a sprite of one group.
/// </summary>
public sealed class SvgMaker : IMaker
{
    /// <summary>How far shadows may reach out of a sprite's box.</summary>
    private const float Around = 64f;

    public int Version => 2;

    public bool Takes(Source source) => source.Ending == ".svg" && !source.Path.StartsWith("art/chara/", StringComparison.Ordinal);

    public void Make(Source source, Output output)
    {
        var drawing = new SvgFile(source);
        string listPath = Path.ChangeExtension(source.Path, ".sprites");
        if (source.Other(listPath) is not { } list)
        {
            using SKBitmap pixels = drawing.Draw(drawing.Box, 1f);
            output.Add(new Picture(source.Name, pixels, pixels.Info.Rect));
            return;
        }
        IEnumerable<SpriteLine> lines = Encoding.UTF8.GetString(list).Split('\n')
            .Select((text, index) => (Text: text, Place: $"{listPath}({index + 1})"))
            .Where(line => line.Text.Trim() is not ("" or ['#', ..]))
            .Select(line => new SpriteLine(line.Text, line.Place, drawing));
        foreach (Picture picture in lines.ToArray().AsParallel().AsOrdered().Select(line => Draw(drawing, line, source.Folder)))
            output.Add(picture);
    }

    private static Picture Draw(SvgFile drawing, SpriteLine line, string folder)
    {
        SKRect around = line.IsWholeDrawing ? line.Box : SKRect.Inflate(line.Box, Around, Around);
        using SKBitmap pixels = drawing.Draw(line.Group, around, line.Scale, line.Colour);
        SKRect box = line.Box;
        box.Offset(-around.Left, -around.Top);
        return new Picture(folder == "" ? line.Name : $"{folder}/{line.Name}", pixels, box, line.Scale) { Border = line.Border };
    }
}
