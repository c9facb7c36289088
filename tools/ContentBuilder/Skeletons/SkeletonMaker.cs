using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// A file under skeletons names a drawing and says how the figure moves. Clips that many figures share stand in a file of their own (.clips);
/// what they say of a bone that a figure lacks is left out.
/// </summary>
public sealed class SkeletonMaker : IMaker
{
    private static readonly Dictionary<string, int> BoneChannels = new()
    {
        ["turn"] = Skeleton.Turn,
        ["moveX"] = Skeleton.MoveX,
        ["moveY"] = Skeleton.MoveY,
        ["sizeX"] = Skeleton.SizeX,
        ["sizeY"] = Skeleton.SizeY,
    };

    private static readonly Dictionary<string, int> PartChannels = new()
    {
        ["alpha"] = Skeleton.PartAlpha,
        ["lift"] = Skeleton.PartLift,
    };

    public int Version => 1;

    public bool Takes(Source source) => source.Path.StartsWith("skeletons/", StringComparison.Ordinal) && source.Ending == ".xml";

    public void Make(Source source, Output output)
    {
        XElement root = source.Xml().Root!;
        string path = (string?)root.Attribute("drawing") ?? throw source.Fail(root, "a skeleton needs a drawing");
        var drawing = new PuppetDrawing(source, path);
        string atlas = $"chara/{source.Name}";
        foreach (Picture picture in drawing.Parts.AsParallel().AsOrdered().Select(part => Draw(drawing, part, atlas)))
            output.Add(picture);

        Skeleton.PartSet[] sets = [.. drawing.Parts.Where(part => !PuppetDrawing.IsBone(part)).GroupBy(SetOf)
            .Select(set => new Skeleton.PartSet(set.Key, Array.IndexOf(drawing.Parts, set.First(part => !PuppetDrawing.IsHidden(part)))))];
        var figure = new Figure(drawing, sets);
        var clips = new List<PuppetClip>();
        var names = new List<(string, string)>();
        ReadClips(source, root, figure, isShared: false, clips, names);
        if ((string?)root.Attribute("clips") is { } shared)
        {
            byte[] text = source.Other(shared) ?? throw source.Fail(root, $"there is no {shared}");
            XElement other = XDocument.Parse(Encoding.UTF8.GetString(text), LoadOptions.SetLineInfo).Root!;
            ReadClips(source, other, figure, isShared: true, clips, names);
        }
        var skeleton = new Skeleton
        {
            Box = drawing.Box,
            Bones = [.. drawing.Bones.Select(bone => new Skeleton.Bone(PuppetDrawing.Id(bone), BoneOf(drawing, drawing.ParentOf(bone)), drawing.PivotOf(bone)))],
            Parts = [.. drawing.Parts.Select(part => PartOf(drawing, part, sets, atlas))],
            Sets = sets,
            Clips = [.. clips],
            Names = [.. names],
        };
        using var bytes = new MemoryStream();
        skeleton.Write(new BinaryWriter(bytes));
        output.Add(source.Name + Skeleton.Ending, bytes.ToArray());
    }

    private static Picture Draw(PuppetDrawing drawing, XElement part, string atlas)
    {
        using SKBitmap pixels = drawing.Draw(part);
        return new Picture($"{atlas}/{PuppetDrawing.Id(part)}", pixels, pixels.Info.Rect) { Atlas = atlas };
    }

    private static string SetOf(XElement part) => PuppetDrawing.Id(part).Split('_')[0];

    private static int BoneOf(PuppetDrawing drawing, XElement? bone) => Array.IndexOf(drawing.Bones, bone);

    private static Skeleton.Part PartOf(PuppetDrawing drawing, XElement part, Skeleton.PartSet[] sets, string atlas)
    {
        bool isBone = PuppetDrawing.IsBone(part);
        int bone = BoneOf(drawing, isBone ? part : drawing.ParentOf(part));
        int set = isBone ? -1 : Array.FindIndex(sets, known => known.Name == SetOf(part));
        return new Skeleton.Part(PuppetDrawing.Id(part), bone, set, $"{atlas}/{PuppetDrawing.Id(part)}");
    }

    /// <summary>Clips of the figure's own file win over shared ones of the same name.</summary>
    private static void ReadClips(Source source, XElement root, Figure figure, bool isShared, List<PuppetClip> clips, List<(string, string)> names)
    {
        foreach (XElement element in root.Elements())
        {
            string name = (string?)element.Attribute("name") ?? throw source.Fail(element, "a clip needs a name");
            switch (element.Name.LocalName)
            {
                case "clip":
                    if (!clips.Exists(clip => clip.Name == name))
                        clips.Add(ReadClip(source, element, name, figure, isShared));
                    break;
                case "names":
                    names.AddRange(((string?)element.Attribute("like") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pattern => (pattern, name)));
                    break;
                default:
                    throw source.Fail(element, $"<{element.Name.LocalName}> is not known here, but <clip> and <names>");
            }
        }
    }

    private static PuppetClip ReadClip(Source source, XElement clip, string name, Figure figure, bool isShared)
    {
        var lines = new List<PuppetClip.Line>();
        var changes = new List<PuppetClip.Change>();
        var events = new List<PuppetEvent>();
        foreach (XElement element in clip.Elements())
        {
            switch (element.Name.LocalName)
            {
                case "bone":
                case "part":
                    ReadLines(source, element, figure, isShared, lines);
                    break;
                case "show":
                    ReadChanges(source, element, figure, changes);
                    break;
                case "event":
                    events.Add(new PuppetEvent(Number(source, element, "at"), Text(element, "name"), Text(element, "text"), Text(element, "sound")));
                    break;
                default:
                    throw source.Fail(element, $"<{element.Name.LocalName}> is not known in a clip, but <bone>, <part>, <show> and <event>");
            }
        }
        return new PuppetClip(name, Number(source, clip, "seconds"), (string?)clip.Attribute("loops") == "true", [.. lines],
            [.. changes.OrderBy(change => change.Time)], [.. events.OrderBy(told => told.Time)]);
    }

    private static void ReadLines(Source source, XElement element, Figure figure, bool isShared, List<PuppetClip.Line> lines)
    {
        string name = Text(element, "name");
        bool isBone = element.Name.LocalName == "bone";
        int first = isBone ? figure.BoneChannel(name) : figure.PartChannel(name);
        if (first < 0 && !isShared)
            throw source.Fail(element, $"the drawing has no \"{name}\"");
        foreach (XAttribute attribute in element.Attributes().Where(attribute => attribute.Name.LocalName != "name"))
        {
            if (!(isBone ? BoneChannels : PartChannels).TryGetValue(attribute.Name.LocalName, out int channel))
                throw source.Fail(element, $"a {element.Name.LocalName} has no \"{attribute.Name.LocalName}\", but {string.Join(", ", (isBone ? BoneChannels : PartChannels).Keys)}");
            if (first >= 0)
                lines.Add(new PuppetClip.Line(first + channel, ReadKeys(source, element, attribute.Value)));
        }
    }

    private static void ReadChanges(Source source, XElement element, Figure figure, List<PuppetClip.Change> changes)
    {
        string set = Text(element, "set");
        foreach (string key in Text(element, "keys").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] sides = key.Split(':');
            if (sides.Length != 2 || !float.TryParse(sides[0], CultureInfo.InvariantCulture, out float time))
                throw source.Fail(element, "write the keys as time:part, like 0:01 0.1:02");
            if (figure.Find(set, sides[1]) is { } change)
                changes.Add(new PuppetClip.Change(time, change.Set, change.Part));
            else
                throw source.Fail(element, $"the drawing has no {set}_{sides[1]}");
        }
    }

    private static Vector2[] ReadKeys(Source source, XElement element, string text)
    {
        var keys = new List<Vector2>();
        foreach (string key in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] sides = key.Split(':');
            if (sides.Length != 2 || !float.TryParse(sides[0], CultureInfo.InvariantCulture, out float time) || !float.TryParse(sides[1], CultureInfo.InvariantCulture, out float value))
                throw source.Fail(element, $"\"{key}\" is no key: write time:value");
            keys.Add(new Vector2(time, value));
        }
        return keys.Count > 0 ? [.. keys] : throw source.Fail(element, "keys are missing");
    }

    private static string Text(XElement element, string name) => (string?)element.Attribute(name) ?? "";

    private static float Number(Source source, XElement element, string name) =>
        float.TryParse(Text(element, name), CultureInfo.InvariantCulture, out float number) ? number : throw source.Fail(element, $"\"{name}\" should be a number");

    /// <summary>Finds what clips name.</summary>
    private sealed class Figure(PuppetDrawing drawing, Skeleton.PartSet[] sets)
    {
        public int BoneChannel(string name) => Array.FindIndex(drawing.Bones, bone => PuppetDrawing.Id(bone) == name) is >= 0 and var index
            ? index * Skeleton.BoneChannels
            : -1;

        public int PartChannel(string name) => Array.FindIndex(drawing.Parts, part => PuppetDrawing.Id(part) == name) is >= 0 and var index
            ? drawing.Bones.Length * Skeleton.BoneChannels + index * Skeleton.PartChannels
            : -1;

        public (int Set, int Part)? Find(string set, string part) =>
            Array.FindIndex(drawing.Parts, known => PuppetDrawing.Id(known) == $"{set}_{part}") is >= 0 and var index
                ? (Array.FindIndex(sets, known => known.Name == set), index)
                : null;
    }
}
