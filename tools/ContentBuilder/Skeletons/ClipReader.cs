using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>
/// Reads the clips of a figure. If a name occurs twice, the first clip is used. The figure's own file is read first, so it can replace clips from a shared one.
/// </summary>
internal sealed class ClipReader(Skeleton figure)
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
        ["color"] = Skeleton.Red,
        ["alpha"] = Skeleton.Alpha,
        ["lift"] = Skeleton.Lift,
    };

    private Source _file = null!;
    private bool _isShared;

    public List<PuppetClip> Clips { get; } = [];

    public List<(string Pattern, string Clip)> Names { get; } = [];

    /// <param name="isShared">If true, parts that the figure does not have are not a mistake.</param>
    public void Read(Source file, IEnumerable<XElement> elements, bool isShared)
    {
        (_file, _isShared) = (file, isShared);
        foreach (XElement element in elements)
        {
            string name = Text(element, "name");
            if (element.Name == "names")
                Names.AddRange(Words(element, "like").Select(pattern => (pattern, name)));
            else if (element.Name != "clip")
                throw file.Fail(element, $"<{element.Name}> should be <clip> or <names>");
            else if (!Clips.Exists(clip => clip.Name == name))
                Clips.Add(ReadClip(element, name));
        }
    }

    private PuppetClip ReadClip(XElement clip, string name)
    {
        var lines = new List<PuppetClip.Line>();
        var changes = new List<PuppetClip.Change>();
        var events = new List<PuppetEvent>();
        foreach (XElement element in clip.Elements())
        {
            switch (element.Name.LocalName)
            {
                case "bone":
                    int bone = Array.FindIndex(figure.Bones, candidate => candidate.Name == Text(element, "name"));
                    ReadLines(element, bone, bone * Skeleton.BoneChannels, BoneChannels, lines);
                    break;
                case "part":
                    int part = Array.FindIndex(figure.Parts, candidate => candidate.Name == Text(element, "name"));
                    ReadLines(element, part, figure.Bones.Length * Skeleton.BoneChannels + part * Skeleton.PartChannels, PartChannels, lines);
                    break;
                case "show":
                    ReadChanges(element, changes);
                    break;
                case "event":
                    float at = Number(element, Text(element, "at"));
                    events.Add(new PuppetEvent(at, Text(element, "name"), Optional(element, "text"), Optional(element, "sound")));
                    break;
                default:
                    throw _file.Fail(element, $"<{element.Name}> should be <bone>, <part>, <show> or <event>");
            }
        }
        return new PuppetClip(name, Number(clip, Text(clip, "seconds")), [.. lines])
        {
            Loops = (string?)clip.Attribute("loops") == "true",
            Changes = [.. changes.OrderBy(change => change.Time)],
            Events = [.. events.OrderBy(fired => fired.Time)],
        };
    }

    private void ReadLines(XElement element, int index, int firstChannel, Dictionary<string, int> channels, List<PuppetClip.Line> lines)
    {
        if (index < 0 && !_isShared)
            throw _file.Fail(element, $"the drawing has no \"{Text(element, "name")}\"");
        foreach (XAttribute attribute in element.Attributes().Where(attribute => attribute.Name != "name"))
        {
            if (!channels.TryGetValue(attribute.Name.LocalName, out int channel))
                throw _file.Fail(element, $"\"{attribute.Name}\" should be one of {string.Join(", ", channels.Keys)}");
            (float Time, string Value)[] keys = Keys(element, attribute.Name.LocalName);
            if (index < 0)
                continue;
            if (attribute.Name == "color")
            {
                (float Time, Color Color)[] colors = [.. keys.Select(key => (key.Time, ReadColor(element, key.Value)))];
                lines.Add(Line(Skeleton.Red, colors.Select(key => new Vector2(key.Time, key.Color.R))));
                lines.Add(Line(Skeleton.Green, colors.Select(key => new Vector2(key.Time, key.Color.G))));
                lines.Add(Line(Skeleton.Blue, colors.Select(key => new Vector2(key.Time, key.Color.B))));
            }
            else
            {
                lines.Add(Line(channel, keys.Select(key => new Vector2(key.Time, Number(element, key.Value)))));
            }
        }

        PuppetClip.Line Line(int channel, IEnumerable<Vector2> keys) => new(firstChannel + channel, [.. keys]);
    }

    private void ReadChanges(XElement element, List<PuppetClip.Change> changes)
    {
        int set = Array.FindIndex(figure.Sets, candidate => candidate.Name == Text(element, "set"));
        foreach ((float time, string name) in Keys(element, "keys"))
        {
            int part = Find(name);
            string? other = (string?)element.Attribute("insteadOf");
            int insteadOf = other is null ? -1 : Find(other);
            if (part >= 0 && (other is null || insteadOf >= 0))
                changes.Add(new PuppetClip.Change(time, set, part, insteadOf));
        }

        int Find(string name)
        {
            int part = Array.FindIndex(figure.Parts, candidate => candidate.Set == set && candidate.Name == $"{Text(element, "set")}_{name}");
            return part >= 0 || _isShared ? part : throw _file.Fail(element, $"the drawing has no {Text(element, "set")}_{name}");
        }
    }

    /// <summary>Reads keys like "0:1 1.5:1.01": each time with its value.</summary>
    private (float Time, string Value)[] Keys(XElement element, string attribute)
    {
        (float, string)[] keys = [.. Words(element, attribute).Select(key => key.Split(':') is [var time, var value]
            ? (Number(element, time), value)
            : throw _file.Fail(element, $"\"{key}\" should be a time, a colon and a value"))];
        return keys.Length > 0 ? keys : throw _file.Fail(element, $"\"{attribute}\" is empty");
    }

    private string[] Words(XElement element, string attribute) => Text(element, attribute).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static string Optional(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";

    private string Text(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw _file.Fail(element, $"\"{attribute}\" is missing");

    private float Number(XElement element, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw _file.Fail(element, $"\"{text}\" should be a number");

    private Color ReadColor(XElement element, string text) =>
        Color.TryParse(text, out Color color) ? color : throw _file.Fail(element, $"\"{text}\" should be a colour like #FFC764");
}
