using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>A drawing whose groups can be drawn as separate pictures.</summary>
public sealed class SvgFile
{
    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";
    private static readonly XNamespace Link = "http://www.w3.org/1999/xlink";

    /// <summary>To find the bounds of a group, it is first drawn smaller by this factor.</summary>
    private const int Coarseness = 16;

    /// <summary>How many pixels of that smaller picture a shadow may extend without being visible in it.</summary>
    private const int FaintEdge = 3;

    private readonly Source _file;
    private readonly XElement _root;

    public SvgFile(Source source)
    {
        _file = source;
        _root = source.Drawing();
        string[] box = ((string?)_root.Attribute("viewBox") ?? "").Split(' ');
        if (box.Length != 4)
            throw source.Fail(_root, "the drawing needs a viewBox");
        float[] edges = [.. box.Select(edge => float.Parse(edge, CultureInfo.InvariantCulture))];
        Box = SKRect.Create(edges[0], edges[1], edges[2], edges[3]);
        foreach (XElement element in _root.DescendantsAndSelf())
            CheckWhatSkiaDrawsWrongly(source, element);
    }

    /// <summary>The rectangle of the whole drawing.</summary>
    public SKRect Box { get; }

    public XElement? Group(string id) => _root.Descendants().FirstOrDefault(element => (string?)element.Attribute("id") == id);

    /// <summary>Takes colours and patterns from another drawing; see <see cref="Wardrobe"/>.</summary>
    public void Borrow(string words, SvgFile lender) => Wardrobe.Borrow(words, _root, lender._root,
        (drawing, reason) => (drawing == _root ? _file : lender._file).Fail(drawing, reason));

    /// <summary>Draws everything that is visible in a rectangle of the drawing.</summary>
    public SKBitmap Draw(SKRect box, float scale) => Draw(_root, box, scale);

    /// <summary>Draws a single group, even if it is hidden in the file, relative to its own origin. Parts without a colour get the given one.</summary>
    public SKBitmap Draw(string id, SKRect box, float scale, string colour = "")
    {
        var all = new XElement(Svg + "defs", _root.Elements());         // the group may refer to any other element
        all.Descendants().First(element => (string?)element.Attribute("id") == id).SetAttributeValue("display", null);
        var use = new XElement(Svg + "use", new XAttribute(Link + "href", "#" + id));
        if (colour != "")
            use.Add(new XAttribute("fill", colour), new XAttribute("stroke", colour));
        return Draw(new XElement(Svg + "svg", _root.Elements(Svg + "style"), all, use), box, scale);
    }

    private static SKBitmap Draw(XElement drawing, SKRect box, float scale)
    {
        drawing = new XElement(drawing);
        drawing.SetAttributeValue("viewBox", string.Create(CultureInfo.InvariantCulture, $"{box.Left} {box.Top} {box.Width} {box.Height}"));
        drawing.SetAttributeValue("width", box.Width.ToString(CultureInfo.InvariantCulture));
        drawing.SetAttributeValue("height", box.Height.ToString(CultureInfo.InvariantCulture));
        Definitions.DropUnused(drawing);
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(drawing.ToString(SaveOptions.DisableFormatting)) ?? throw new InvalidDataException("Nothing was drawn.");
        var info = new SKImageInfo((int)MathF.Ceiling(box.Width * scale), (int)MathF.Ceiling(box.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new SKBitmap(info, SKBitmapAllocFlags.ZeroPixels);
        using var canvas = new SKCanvas(pixels);
        canvas.ClipRect(SeenOf(picture, info, scale));
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        return pixels;
    }

    /// <summary>
    /// The bounds of all pixels that are not empty. Most things cover only a small part of their drawing, but Skia's filters process the whole area that they
    /// are given.
    /// </summary>
    private static SKRect SeenOf(SKPicture picture, SKImageInfo info, float scale)
    {
        using var coarse = new SKBitmap(info.WithSize(info.Width / Coarseness + 1, info.Height / Coarseness + 1));
        using var canvas = new SKCanvas(coarse);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale / Coarseness);
        canvas.DrawPicture(picture);
        SKRectI seen = Picture.PartOf(coarse);
        seen.Inflate(FaintEdge, FaintEdge);
        return SKRect.Create(seen.Left * Coarseness, seen.Top * Coarseness, seen.Width * Coarseness, seen.Height * Coarseness);
    }

    private static void CheckWhatSkiaDrawsWrongly(Source source, XElement element)
    {
        string name = element.Name.LocalName;
        if (name == "image")
            throw source.Fail(element, "a drawing cannot contain another picture");
        if (element.Attribute("filter") is not null && element.Attribute("mask") is not null)
            throw source.Fail(element, "a mask is ignored where there is a filter: put it on a group around this");
    }
}
