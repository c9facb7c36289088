using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>
/// The drawing of a figure. Each group with "data-pivot" is a bone; groups named eyes_… and mouth_… are parts of the bone around them,
/// of which one is seen. Every part is drawn alone and in its place, so that all of them laid over each other give the figure again.
/// </summary>
internal sealed partial class PuppetDrawing
{
    /// <summary>Drawn finer than it is kept: turned patterns have rough edges otherwise.</summary>
    private const float Fineness = 2f;

    private readonly Source _source;
    private readonly XDocument _drawing;
    private readonly SKRect _box;

    public PuppetDrawing(Source source, string path)
    {
        _source = source;
        byte[] text = source.Other(path) ?? throw source.Fail(1, $"there is no drawing {path}");
        _drawing = XDocument.Parse(System.Text.Encoding.UTF8.GetString(text), LoadOptions.PreserveWhitespace);
        float[] box = [.. ((string)_drawing.Root!.Attribute("viewBox")!).Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        _box = SKRect.Create(box[0], box[1], box[2], box[3]);
        Parts = [.. _drawing.Descendants().Where(IsPart)];
        Bones = [.. Parts.Where(IsBone)];
        SortBones();
    }

    /// <summary>From back to front.</summary>
    public XElement[] Parts { get; }

    /// <summary>Parents before their children.</summary>
    public XElement[] Bones { get; }

    /// <summary>Around the middle of the lower edge, y upwards, as the game has it.</summary>
    public Engine.Rect Box => new(new Vector2(-_box.Width / 2f, 0f), new Vector2(_box.Width / 2f, _box.Height));

    public static string Id(XElement part) => (string)part.Attribute("id")!;

    public static bool IsBone(XElement element) => element.Attribute("data-pivot") is not null;

    public static bool IsHidden(XElement part) => (string?)part.Attribute("display") == "none";

    /// <summary>The bone around a part, or the one that "data-parent" names.</summary>
    public XElement? ParentOf(XElement part)
    {
        if ((string?)part.Attribute("data-parent") is not { } name)
            return part.Ancestors().FirstOrDefault(IsBone);
        return Array.Find(Bones, bone => Id(bone) == name) ?? throw _source.Fail(1, $"the drawing has no bone \"{name}\", the parent of \"{Id(part)}\"");
    }

    public Vector2 PivotOf(XElement bone)
    {
        string[] numbers = ((string)bone.Attribute("data-pivot")!).Split(',');
        var pivot = new SKPoint(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
        foreach (XElement around in bone.AncestorsAndSelf())
            pivot = TransformOf(around).MapPoint(pivot);
        return new Vector2(pivot.X - _box.MidX, _box.Bottom - pivot.Y);
    }

    public SKBitmap Draw(XElement part)
    {
        var copy = new XDocument(_drawing);
        XElement alone = copy.Descendants().First(element => (string?)element.Attribute("id") == Id(part));
        alone.SetAttributeValue("display", null);
        foreach (XElement inner in alone.Descendants().Where(IsPart).ToArray())
            inner.Remove();
        for (XElement element = alone; element.Parent is not null; element = element.Parent)
        {
            foreach (XElement other in element.Parent.Elements().Where(other => other != element && other.Name.LocalName is not ("defs" or "style" or "clipPath" or "mask")).ToArray())
                KeepForOthers(copy, other);
        }
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(copy.ToString(SaveOptions.DisableFormatting)) ?? throw new InvalidDataException($"Nothing was drawn of {Id(part)}.");
        var fine = new SKImageInfo((int)(_box.Width * Fineness), (int)(_box.Height * Fineness), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var pixels = new SKBitmap(fine);
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(Fineness);
            canvas.DrawPicture(picture);
        }
        return pixels.Resize(fine.WithSize((int)_box.Width, (int)_box.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private static bool IsPart(XElement element) => IsBone(element) || PartOfSet().IsMatch((string?)element.Attribute("id") ?? "");

    /// <summary>What is not drawn may still be used by something that is.</summary>
    private static void KeepForOthers(XDocument copy, XElement element)
    {
        element.Remove();
        if (!element.DescendantsAndSelf().Any(inner => inner.Attribute("id") is not null))
            return;
        XElement hidden = new(copy.Root!.Name.Namespace + "defs", element);
        copy.Root.AddFirst(hidden);
    }

    private static SKMatrix TransformOf(XElement element)
    {
        SKMatrix all = SKMatrix.Identity;
        foreach (Match match in Transform().Matches((string?)element.Attribute("transform") ?? ""))
        {
            float[] numbers = [.. Number().Matches(match.Groups[2].Value).Select(number => float.Parse(number.ValueSpan, CultureInfo.InvariantCulture))];
            SKMatrix next = (match.Groups[1].Value, numbers) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
                ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
                ("scale", [var size]) => SKMatrix.CreateScale(size, size),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                _ => throw new InvalidDataException($"A bone cannot have this transform: {match.Value}"),
            };
            all = all.PreConcat(next);
        }
        return all;
    }

    private void SortBones()
    {
        XElement[] found = [.. Bones];
        int Depth(XElement bone) => ParentOf(bone) is { } parent && parent != bone ? Depth(parent) + 1 : 0;
        int[] depths = [.. found.Select(Depth)];
        Array.Sort([.. depths.Select((depth, index) => depth * 1000 + index)], Bones);
    }

    [GeneratedRegex("^(eyes|mouth)_")]
    private static partial Regex PartOfSet();

    [GeneratedRegex(@"(\w+)\(([^)]*)\)")]
    private static partial Regex Transform();

    [GeneratedRegex(@"-?\d*\.?\d+")]
    private static partial Regex Number();
}
