using System.Text;
using System.Xml.Linq;
using Game.Story;

namespace ContentBuilder;

/// <summary>What a writer may leave out of a map: the game gets it as the editor would have saved it.</summary>
internal static class StageMap
{
    private const string LineMark = "|";

    /// <summary>Attributes of the editor. All others are properties.</summary>
    private static readonly string[] Own =
    [
        "id", "name", "class", "visible", "opacity", "offsetx", "offsety", "width", "height", "tilewidth", "tileheight", "version", "tiledversion",
        "orientation", "renderorder", "infinite", "nextlayerid", "nextobjectid", "backgroundcolor", "x", "y", "locked", "tintcolor", "draworder",
        "color", "parallaxx", "parallaxy", "parallaxoriginx", "parallaxoriginy", "repeatx", "repeaty", "compressionlevel",
    ];

    /// <summary>Properties may stand as attributes, their lines parted by "|". A thing to tap is named after its picture.</summary>
    public static void SpellOut(XElement map)
    {
        foreach (XElement owner in map.DescendantsAndSelf().Where(element => element == map || TmxLayer.IsLayer(element)).ToList())
        {
            if (owner.Name.LocalName == "objectgroup" && owner.Attribute("name") is null && (string?)owner.Attribute("p_image") is { } picture)
                owner.SetAttributeValue("name", $"tap_{picture.Split('/')[^1]}");
            foreach (XAttribute attribute in owner.Attributes().Where(attribute => !Own.Contains(attribute.Name.LocalName)).ToList())
            {
                string value = string.Join('\n', attribute.Value.Split(LineMark, StringSplitOptions.TrimEntries));
                SetProperty(owner, attribute.Name.LocalName, value);
                attribute.Remove();
            }
        }
    }

    /// <summary>It only says what is different in one stage.</summary>
    public static bool IsPart(XElement map) => map.Attribute("tilewidth") is null && map.Attribute("tileheight") is null;

    /// <summary>The map of a stage that only says what is different there; the rest stands in that of the place. The same map when it says all.</summary>
    public static XElement Complete(XElement map, Source source)
    {
        string folder = source.Path[..source.Path.LastIndexOf('/')];
        string way = source.Name.StartsWith("bg/", StringComparison.Ordinal) ? "default/" : "";
        string path = $"{folder[..folder.LastIndexOf('/')]}/{way}{Path.GetFileName(source.Path)}";
        if (!IsPart(map) || path == source.Path || source.Other(path) is not { } text)
            return map;
        XElement place = TmxMap.Parse(Encoding.UTF8.GetString(text));
        SpellOut(place);
        foreach (XElement image in place.Descendants("image"))
            image.SetAttributeValue("source", $"../{way}{(string?)image.Attribute("source")}");
        Change(place, map);
        return place;
    }

    private static void Change(XElement owner, XElement by)
    {
        foreach (XAttribute attribute in by.Attributes())
            owner.SetAttributeValue(attribute.Name, attribute.Value);
        foreach (XElement property in by.Elements("properties").Elements("property"))
            SetProperty(owner, (string)property.Attribute("name")!, (string?)property.Attribute("value") ?? property.Value);
        foreach (XElement layer in by.Elements().Where(TmxLayer.IsLayer))
        {
            if (owner.Elements().FirstOrDefault(known => TmxLayer.IsLayer(known) && (string?)known.Attribute("name") == (string?)layer.Attribute("name")) is { } same)
                Change(same, layer);
            else
                owner.Add(layer);
        }
    }

    private static void SetProperty(XElement owner, string name, string value)
    {
        if (owner.Element("properties") is not { } properties)
            owner.AddFirst(properties = new XElement("properties"));
        properties.Elements("property").Where(known => (string?)known.Attribute("name") == name).Remove();
        properties.Add(new XElement("property", new XAttribute("name", name), value));
    }
}
