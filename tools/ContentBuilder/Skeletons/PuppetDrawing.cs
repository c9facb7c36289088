using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>
/// The drawing of a figure. Each group with "data-pivot" is a bone. Groups named eyes_…, mouth_… and hold_… are alternative parts of the bone around them, of
/// which one is visible at a time. Every part is drawn separately at its position, so that all of them on top of each other show the whole figure.
/// </summary>
internal sealed partial class PuppetDrawing
{
    /// <summary>Parts are drawn at a higher resolution and then reduced. Otherwise rotated patterns and letters would have rough edges.</summary>
    private const int Fineness = 2;

    /// <summary>To find the bounds of a part, it is first drawn smaller by this factor. The final picture starts and ends at multiples of it.</summary>
    private const int Coarseness = 16;

    private readonly Source _file;
    private readonly XElement _root;
    private readonly SKRect _box;
    private readonly float _scale;

    /// <param name="viewBox">A rectangle that replaces the drawing's own viewBox.</param>
    /// <param name="scale">Pixels per design unit, for all of its parts.</param>
    public PuppetDrawing(Source file, string? viewBox = null, float scale = 1f)
    {
        _file = file;
        _scale = scale;
        _root = file.Drawing();
        if (viewBox is not null)
        {
            _root.SetAttributeValue("viewBox", viewBox);
            _root.Attributes().Where(attribute => attribute.Name.LocalName is "width" or "height").Remove();
        }
        float[] box = Numbers((string?)_root.Attribute("viewBox") ?? "");
        if (box.Length != 4)
            throw file.Fail(_root, "the drawing needs a viewBox");
        _box = SKRect.Create(box[0], box[1], box[2], box[3]);
        Parts = [.. _root.Descendants().Where(IsPart)];
        XElement[] bones = [.. Parts.Where(IsBone)];
        Bones = [.. bones.OrderBy(bone => Depth(bone, bones.Length))];
    }

    /// <summary>From back to front.</summary>
    public XElement[] Parts { get; }

    /// <summary>Parents before their children.</summary>
    public XElement[] Bones { get; }

    /// <summary>The figure's rectangle in the game's coordinates: the origin is at the centre of the lower edge, and y points up.</summary>
    public Engine.Rect Box => new(new Vector2(-_box.Width / 2f, 0f), new Vector2(_box.Width / 2f, _box.Height));

    public static string Id(XElement part) => (string)part.Attribute("id")!;

    /// <summary>The set of alternatives that a part belongs to: "eyes" for the part "eyes_01"; empty for a bone.</summary>
    public static string SetOf(XElement part) => IsBone(part) ? "" : Id(part)[..Id(part).IndexOf('_')];

    /// <summary>The index of the part that the drawing shows from a set.</summary>
    public int ShownOf(string set) => Array.FindIndex(Parts, part => SetOf(part) == set && (string?)part.Attribute("display") != "none") is >= 0 and var shown
        ? shown
        : throw _file.Fail(_root, $"one of the parts {set}_… must be visible");

    /// <summary>The index of the bone that a part moves with. For a bone this is the bone itself.</summary>
    public int BoneOf(XElement part) => IsBone(part) ? Array.IndexOf(Bones, part) : ParentOf(part);

    /// <summary>The index of the bone around a part, or of the one that "data-parent" names; -1 for none.</summary>
    public int ParentOf(XElement part) => Array.IndexOf(Bones, Around(part));

    public Vector2 PivotOf(XElement bone)
    {
        if (Numbers((string)bone.Attribute("data-pivot")!) is not [var x, var y])
            throw _file.Fail(bone, "a pivot needs two numbers");
        SKPoint pivot = new(x, y);
        foreach (XElement around in bone.AncestorsAndSelf())
            pivot = TransformOf(around).MapPoint(pivot);
        return new Vector2(pivot.X - _box.MidX, _box.Bottom - pivot.Y);
    }

    /// <summary>Reports what does not belong to any bone, because it would not be drawn.</summary>
    public void CheckBones()
    {
        if ((Array.Find(Parts, part => BoneOf(part) < 0) ?? BesideBones(_root).FirstOrDefault()) is { } lost)
            throw _file.Fail(lost, "this is not inside a group with \"data-pivot\", so it would not be visible");
    }

    /// <summary>Takes colours and patterns from another drawing; see <see cref="Wardrobe"/>.</summary>
    public void Borrow(string words, PuppetDrawing lender) => Wardrobe.Borrow(words, _root, lender._root,
        (drawing, reason) => (drawing == _root ? _file : lender._file).Fail(drawing, reason));

    /// <summary>Pixels per design unit: blurred or distant parts need fewer ("data-scale").</summary>
    public float ScaleOf(XElement part) => _scale * ((float?)part.Attribute("data-scale") ?? 1f);

    /// <summary>A drawing of only this part, with everything that it refers to. If two are equal, so are their pixels.</summary>
    public XElement Alone(XElement part)
    {
        var copy = new XElement(_root);
        XElement alone = copy.Descendants().First(element => (string?)element.Attribute("id") == Id(part));
        alone.SetAttributeValue("display", null);
        foreach (XElement inner in alone.Descendants().Where(IsPart).ToArray())
            inner.Remove();
        for (XElement element = alone; element.Parent is { } parent; element = parent)
        {
            foreach (XElement other in parent.Elements().ToArray())
            {
                if (other != element && other.Name.LocalName is not ("defs" or "style" or "clipPath" or "mask"))
                    PutAside(other);
            }
        }
        Definitions.DropUnused(copy);
        return copy;
    }

    /// <summary>True if this figure has an identical part with this id and the same scale.</summary>
    public bool Has(XElement alone, string id, float scale) =>
        Array.Find(Parts, part => Id(part) == id) is { } own && ScaleOf(own) == scale && XNode.DeepEquals(Alone(own), alone);

    /// <param name="alone">The result of <see cref="Alone"/> for this part.</param>
    /// <param name="corner">The position of the pixels in the figure's box.</param>
    public SKBitmap Draw(XElement part, XElement alone, out SKPointI corner)
    {
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(alone.ToString(SaveOptions.DisableFormatting)) ?? throw _file.Fail(part, "this cannot be drawn");
        SKRectI seen = SeenOf(picture);
        corner = seen.Location;
        int fineness = alone.Descendants().Any(element => element.Name.LocalName is "pattern" or "text") ? Fineness : 1;
        SKBitmap pixels = Draw(picture, seen, fineness);
        if (ScaleOf(part) == fineness)
            return pixels;
        using (pixels)
            return pixels.Resize(InfoOf(seen, ScaleOf(part)), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>The bounds of what is visible. Most parts are small, and drawing the whole figure for each of them would take minutes.</summary>
    private SKRectI SeenOf(SKPicture picture)
    {
        var whole = SKRectI.Create((int)_box.Width, (int)_box.Height);
        using SKBitmap coarse = Draw(picture, whole, 1f / Coarseness);
        SKRectI seen = Picture.PartOf(coarse);
        return SKRectI.Intersect(whole, new SKRectI(seen.Left * Coarseness, seen.Top * Coarseness, seen.Right * Coarseness, seen.Bottom * Coarseness));
    }

    private static SKBitmap Draw(SKPicture picture, SKRectI area, float scale)
    {
        var pixels = new SKBitmap(InfoOf(area, scale));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawPicture(picture);
        return pixels;
    }

    private static SKImageInfo InfoOf(SKRectI area, float scale) =>
        new((int)MathF.Ceiling(area.Width * scale), (int)MathF.Ceiling(area.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);

    private static IEnumerable<XElement> BesideBones(XElement group) => group.Elements()
        .Where(element => !IsPart(element) && (string?)element.Attribute("display") != "none")
        .SelectMany(element => element.Name.LocalName switch
        {
            "g" => BesideBones(element),
            "path" or "rect" or "circle" or "ellipse" or "line" or "polyline" or "polygon" or "text" or "use" => [element],
            _ => [],
        });

    private static bool IsBone(XElement element) => element.Attribute("data-pivot") is not null;

    private static bool IsPart(XElement element) => IsBone(element) || PartOfSet().IsMatch((string?)element.Attribute("id") ?? "");

    /// <summary>Moves an element to the definitions: it is not drawn there, but visible elements can still refer to it.</summary>
    private static void PutAside(XElement element)
    {
        if (element.DescendantsAndSelf().Any(inner => inner.Attribute("id") is not null))
            element.ReplaceWith(new XElement(element.Name.Namespace + "defs", element));
        else
            element.Remove();
    }

    private static float[] Numbers(string text) => [.. Number().Matches(text).Select(number => float.Parse(number.ValueSpan, CultureInfo.InvariantCulture))];

    private XElement? Around(XElement part)
    {
        if ((string?)part.Attribute("data-parent") is not { } name)
            return part.Ancestors().FirstOrDefault(IsBone);
        return Array.Find(Parts, other => IsBone(other) && Id(other) == name) ?? throw _file.Fail(part, $"there is no bone \"{name}\"");
    }

    private int Depth(XElement bone, int most)
    {
        int depth = 0;
        for (XElement? around = Around(bone); around is not null; around = Around(around))
        {
            if (++depth > most)
                throw _file.Fail(bone, "the bone is its own parent");
        }
        return depth;
    }

    private SKMatrix TransformOf(XElement element)
    {
        SKMatrix all = SKMatrix.Identity;
        foreach (Match match in Transform().Matches((string?)element.Attribute("transform") ?? ""))
        {
            all = all.PreConcat((match.Groups[1].Value, Numbers(match.Groups[2].Value)) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
                ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
                ("scale", [var size]) => SKMatrix.CreateScale(size, size),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                _ => throw _file.Fail(element, $"a bone, and the groups around it, cannot have {match.Value}"),
            });
        }
        return all;
    }

    [GeneratedRegex("^(eyes|mouth|hold)_")]
    private static partial Regex PartOfSet();

    [GeneratedRegex(@"(\w+)\(([^)]*)\)")]
    private static partial Regex Transform();

    [GeneratedRegex(@"-?(\d+\.?\d*|\.\d+)")]
    private static partial Regex Number();
}
