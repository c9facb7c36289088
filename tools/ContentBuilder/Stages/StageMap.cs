using System.Xml.Linq;
using Game.Story;

namespace ContentBuilder;

/// <summary>Adds everything to a map that writers can leave out. The game gets the format in which the editor saves.</summary>
internal static class StageMap
{
    private const string LineMark = "|";

    /// <summary>The editor's own attributes. All others become properties.</summary>
    private static readonly string[] Own =
    [
        "id", "name", "class", "visible", "opacity", "offsetx", "offsety", "width", "height", "tilewidth", "tileheight", "version", "tiledversion",
        "orientation", "renderorder", "infinite", "nextlayerid", "nextobjectid", "backgroundcolor", "x", "y", "locked", "tintcolor", "draworder",
        "color", "parallaxx", "parallaxy", "parallaxoriginx", "parallaxoriginy", "repeatx", "repeaty", "compressionlevel",
    ];

    /// <summary>Converts attributes to properties, with "|" as a line break. An object that can be tapped gets the name of its picture.</summary>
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

    /// <summary>True if the map only contains the differences in one stage.</summary>
    public static bool IsPart(XElement map) => map.Attribute("tilewidth") is null && map.Attribute("tileheight") is null;

    /// <summary>If a stage's map only contains differences, merges them into a copy of the place's map. Any other map is returned unchanged.</summary>
    public static XElement Complete(XElement map, Source source)
    {
        string way = WayToPlace(source.Path);
        string path = MapOfPlace(source.Path);
        if (!IsPart(map) || path == source.Path || source.Other(path) is not { } whole)
            return map;
        XElement place = TmxMap.Parse(whole.Text());
        SpellOut(place);
        foreach (XElement image in place.Descendants("image"))
            image.SetAttributeValue("source", $"../{way}{(string?)image.Attribute("source")}");
        Change(place, map);
        return place;
    }

    /// <summary>File and line of a layer: in the stage's map if it is changed there, otherwise in that of the place.</summary>
    /// <param name="map">The path of the map in its bundle.</param>
    public static string PlaceOf(string map, string layer, Source source)
    {
        string path = $"bundles/{TmxRootController.BundleOf(map)}/{map}";
        foreach (string file in (string[])[path, MapOfPlace(path)])
        {
            if (source.Other(file) is not { } whole)
                continue;
            XElement? element = TmxMap.Parse(whole.Text());
            SpellOut(element);
            foreach (string name in layer.Split('/'))
                element = element?.Elements().FirstOrDefault(child => TmxLayer.IsLayer(child) && (string?)child.Attribute("name") == name);
            if (element is not null)
                return whole.Location(element);
        }
        return $"{path}(1)";
    }

    private static string MapOfPlace(string path)
    {
        string folder = path[..path.LastIndexOf('/')];
        return $"{folder[..folder.LastIndexOf('/')]}/{WayToPlace(path)}{Path.GetFileName(path)}";
    }

    /// <summary>The map of a close-up is beside the folders of the stages, that of a place in the folder "default" there.</summary>
    private static string WayToPlace(string path) => path.Split('/').ElementAtOrDefault(2) == "bg" ? "default/" : "";

    private static void Change(XElement owner, XElement by)
    {
        foreach (XAttribute attribute in by.Attributes())
            owner.SetAttributeValue(attribute.Name, attribute.Value);
        foreach (XElement property in by.Elements("properties").Elements("property"))
            SetProperty(owner, (string)property.Attribute("name")!, (string?)property.Attribute("value") ?? property.Value);
        foreach (XElement layer in by.Elements().Where(TmxLayer.IsLayer))
        {
            if (owner.Elements().FirstOrDefault(other => TmxLayer.IsLayer(other) && (string?)other.Attribute("name") == (string?)layer.Attribute("name")) is { } same)
                Change(same, layer);
            else
                owner.Add(layer);
        }
    }

    private static void SetProperty(XElement owner, string name, string value)
    {
        if (owner.Element("properties") is not { } properties)
            owner.AddFirst(properties = new XElement("properties"));
        properties.Elements("property").Where(other => (string?)other.Attribute("name") == name).Remove();
        properties.Add(new XElement("property", new XAttribute("name", name), value));
    }
}
