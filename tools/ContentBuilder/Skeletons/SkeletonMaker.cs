using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// A file in the folder skeletons lists the drawing of a figure, its skins and its clips. Clips that many figures share are in a separate file (.clips); if a
/// figure does not have one of the bones there, that is ignored.
/// </summary>
public sealed class SkeletonMaker : IMaker
{
    public int Version => 8;

    public bool Takes(Source source) => source.Path.StartsWith("skeletons/", StringComparison.Ordinal) && source.Extension == ".xml";

    public void Make(Source source, Output output)
    {
        XElement root = source.Xml().Root!;
        var drawing = new PuppetDrawing(source.Part((string?)root.Attribute("drawing") ?? throw source.Fail(root, "a skeleton needs a drawing"), root),
            (string?)root.Attribute("viewBox"), (float?)root.Attribute("scale") ?? 1f);
        drawing.CheckBones();
        string atlas = $"chara/{source.Name}";
        Picture[] pictures = Draw(drawing, atlas);
        Array.ForEach(pictures, output.Add);

        string[] sets = [.. drawing.Parts.Select(PuppetDrawing.SetOf).Where(set => set != "").Distinct()];
        var bare = new Skeleton
        {
            Box = drawing.Box,
            Bones = [.. drawing.Bones.Select(bone => new Skeleton.Bone(PuppetDrawing.Id(bone), drawing.ParentOf(bone), drawing.PivotOf(bone)))],
            Parts = [.. drawing.Parts.Select((part, index) =>
                new Skeleton.Part(PuppetDrawing.Id(part), drawing.BoneOf(part), Array.IndexOf(sets, PuppetDrawing.SetOf(part)), pictures[index].Name))],
            Sets = [.. sets.Select(set => new Skeleton.PartSet(set, drawing.ShownOf(set)))],
            Clips = [],
        };
        var clips = new ClipReader(bare);
        clips.Read(source, root.Elements().Where(element => element.Name != "skin"), isShared: false);
        if ((string?)root.Attribute("clips") is { } shared)
        {
            Source file = source.Part(shared, root);
            clips.Read(file, file.Xml().Root!.Elements(), isShared: true);
        }
        var whole = new Skeleton
        {
            Box = bare.Box,
            Bones = bare.Bones,
            Parts = bare.Parts,
            Sets = bare.Sets,
            Skins = [.. root.Elements("skin").Select(skin => MakeSkin(source, skin, drawing, pictures, output))],
            Clips = [.. clips.Clips],
            Names = [.. clips.Names],
        };
        using var bytes = new MemoryStream();
        whole.Write(new BinaryWriter(bytes));
        output.Add(source.Name + Skeleton.Extension, bytes.ToArray());
        HitMaskMaker.AddTo(output);
    }

    /// <param name="figure">If set, parts that look the same in this drawing are left out.</param>
    private static Picture[] Draw(PuppetDrawing drawing, string atlas, PuppetDrawing? figure = null) =>
        [.. drawing.Parts.SelectInParallel(part => Draw(drawing, part, atlas, figure)).OfType<Picture>()];

    private static Picture? Draw(PuppetDrawing drawing, XElement part, string atlas, PuppetDrawing? figure)
    {
        XElement alone = drawing.Alone(part);
        if (figure?.Has(alone, PuppetDrawing.Id(part), drawing.ScaleOf(part)) == true)
            return null;
        using SKBitmap pixels = drawing.Draw(part, alone, out SKPointI corner);
        var box = SKRect.Create(-corner.X, -corner.Y, drawing.Box.Size.X, drawing.Box.Size.Y);
        return new Picture($"{atlas}/{PuppetDrawing.Id(part)}", pixels, box, drawing.ScaleOf(part)) { Atlas = atlas };
    }

    /// <summary>
    /// Creates a skin from another drawing with the same groups, or from the figure's own drawing with colours and patterns from another one. Only parts that
    /// look different are stored.
    /// </summary>
    private static Skeleton.Skin MakeSkin(Source source, XElement skin, PuppetDrawing figure, Picture[] own, Output output)
    {
        string name = Text(skin, "name");
        if (skin.Attribute("drawing") is null && skin.Attribute("from") is null)
            return new Skeleton.Skin(name, []);                     // a skin that is the figure's own look
        var drawing = new PuppetDrawing(source.Part((string?)skin.Attribute("drawing") ?? Text(skin.Parent!, "drawing"), skin));
        if ((string?)skin.Attribute("from") is { } from)
            drawing.Borrow(Text(skin, "borrow"), new PuppetDrawing(source.Part(from, skin)));
        var pictures = new List<(int, string)>();
        foreach (Picture picture in Draw(drawing, $"{own[0].Atlas}/{name}", figure))
        {
            int part = Array.FindIndex(own, candidate => Path.GetFileName(candidate.Name) == Path.GetFileName(picture.Name));
            if (part < 0)
                throw source.Fail(skin, $"the figure has no \"{Path.GetFileName(picture.Name)}\"");
            if (picture.Packed.AsSpan().SequenceEqual(own[part].Packed))
                continue;
            pictures.Add((part, picture.Name));
            output.Add(picture);
        }
        return new Skeleton.Skin(name, [.. pictures]);

        string Text(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? throw source.Fail(element, $"\"{attribute}\" is missing");
    }
}
