using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Game.Story;

/// <summary>A map in the format of the editor Tiled, as far as the game uses it.</summary>
public sealed class TmxMap
{
    private static readonly XmlReaderSettings Safe = new() { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };

    private TmxMap(XElement map)
    {
        TileWidth = (int)Number(map, "tilewidth");
        TileHeight = (int)Number(map, "tileheight");
        Properties = new PropertyDict(map);
        Layers = TmxLayer.In(map);
    }

    public int TileWidth { get; }

    public int TileHeight { get; }

    public PropertyDict Properties { get; }

    /// <summary>From back to front.</summary>
    public IReadOnlyList<TmxLayer> Layers { get; }

    /// <exception cref="XmlException">It is no map.</exception>
    public static TmxMap Read(string text) => new(Parse(text));

    /// <summary>The map's element, with line numbers. A document type declaration is ignored.</summary>
    /// <exception cref="XmlException">It is no map.</exception>
    public static XElement Parse(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Safe);
        XElement root = XElement.Load(reader, LoadOptions.SetLineInfo);
        return root.Name.LocalName == "map" ? root : throw new XmlException($"a map begins with <map>, not <{root.Name.LocalName}>", null, 1, 1);
    }

    internal static float Number(XElement element, string attribute) =>
        float.TryParse((string?)element.Attribute(attribute), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;
}

public enum TmxLayerKind
{
    /// <summary>Its tiles are not drawn: artists keep notes on it.</summary>
    Tiles,

    /// <summary>Areas that can be tapped.</summary>
    Objects,

    Image,
    Group,
}

public sealed class TmxLayer
{
    private static readonly Dictionary<string, TmxLayerKind> Kinds = new(StringComparer.Ordinal)
    {
        ["layer"] = TmxLayerKind.Tiles,
        ["objectgroup"] = TmxLayerKind.Objects,
        ["imagelayer"] = TmxLayerKind.Image,
        ["group"] = TmxLayerKind.Group,
    };

    private TmxLayer(XElement layer, TmxLayerKind kind)
    {
        Kind = kind;
        Name = (string?)layer.Attribute("name") ?? "";
        IsVisible = (string?)layer.Attribute("visible") != "0";
        Offset = new Vector2(TmxMap.Number(layer, "offsetx"), TmxMap.Number(layer, "offsety"));
        Source = (string?)layer.Element("image")?.Attribute("source") ?? "";
        Properties = new PropertyDict(layer);
        Objects = [.. layer.Elements("object").Select(place => new TmxObject(place))];
        Layers = In(layer);
    }

    public TmxLayerKind Kind { get; }

    public string Name { get; }

    public bool IsVisible { get; }

    /// <summary>In pixels of the map from its upper left corner; y grows downwards.</summary>
    public Vector2 Offset { get; }

    /// <summary>The picture of an image layer, relative to the map's folder.</summary>
    public string Source { get; }

    public PropertyDict Properties { get; }

    /// <summary>The areas that can be tapped.</summary>
    public IReadOnlyList<TmxObject> Objects { get; }

    /// <summary>The layers of a group.</summary>
    public IReadOnlyList<TmxLayer> Layers { get; }

    public static IReadOnlyList<TmxLayer> In(XElement parent) =>
        [.. parent.Elements().Where(IsLayer).Select(element => new TmxLayer(element, Kinds[element.Name.LocalName]))];

    public static bool IsLayer(XElement element) => Kinds.ContainsKey(element.Name.LocalName);
}

/// <summary>A rectangle in pixels of the map; y grows downwards from the upper edge.</summary>
public sealed record TmxObject(Vector2 Corner, Vector2 Size)
{
    public TmxObject(XElement element) : this(
        new Vector2(TmxMap.Number(element, "x"), TmxMap.Number(element, "y")),
        new Vector2((int)TmxMap.Number(element, "width"), (int)TmxMap.Number(element, "height")))
    {
    }
}
