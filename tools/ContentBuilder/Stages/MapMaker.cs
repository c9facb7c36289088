using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace ContentBuilder;

/// <summary>Maps of places, of close-ups and of plans, made with the editor Tiled. The game reads the same format.</summary>
public sealed class MapMaker : IMaker
{
    private static readonly string[] OfEveryLayer =
    [
        "show_when", "hide_when", "showed_set", "hided_set", "auto_refresh", "auto_tap_action", "tap_chara", "tap_talkmenu_chara", "add_class", "add_spine",
        "spine", "effect", "moves", "light",
    ];

    /// <summary>The properties that the game reads, by the kind of element.</summary>
    private static readonly Dictionary<string, string[]> Properties = new(StringComparer.Ordinal)
    {
        ["map"] = ["left", "right", "top", "bottom", "move_anim", "se", "bgm"],
        ["layer"] = OfEveryLayer,
        ["imagelayer"] = [.. OfEveryLayer, "p_list_image", "p_loop_fade", "scale", "rotate", "mask", "red_ink", "order_in_layer", "anim"],
        ["objectgroup"] =
        [
            .. OfEveryLayer, "se", "se_ok", "se_ng", "tap_action", "tap_talk", "tap_talk_ng", "tap_set", "tap_getitem", "tap_useitem", "tap_useitem_overlay",
            "tap_deleteitem", "tap_zoom", "tap_talkmenu", "tap_talkmenu_teiji", "p_anim", "p_root", "p_image", "p_blink", "p_index",
            "p_default_answer", "p_list_se", "p_list_item", "p_list_item_image",
        ],
        ["group"] =
        [
            .. OfEveryLayer, "se", "se_ok", "se_ng", "tap_action", "tap_talk", "tap_talk_ng", "tap_set", "p_type", "p_answer", "p_answer_random",
            "p_answer_count_image", "p_isSaveData", "p_rotate", "p_led", "p_ng_led", "p_teiji_button", "p_classname",
        ],
    };

    /// <summary>Properties that contain the names of one or more layers of the same map.</summary>
    private static readonly string[] OfLayers =
        ["p_image", "p_root", "p_blink", "p_led", "p_ng_led", "p_teiji_button", "p_answer_count_image", "tap_chara", "tap_talkmenu_chara"];

    private static readonly TmxActionType[] NamesLayer =
        [TmxActionType.show, TmxActionType.hide, TmxActionType.rotate, TmxActionType.spine, TmxActionType.call, TmxActionType.addanswer];

    public int Version => 2;

    public bool Takes(Source source) => IsMap(source);

    public void Make(Source source, Output output)
    {
        XElement map;
        try
        {
            map = TmxMap.Parse(source.Text());
        }
        catch (XmlException exception)
        {
            throw source.Fail(exception.LineNumber, exception.Message);
        }
        StageMap.SpellOut(map);
        CheckProperties(source, map);
        CheckLayers(source, map, output);
        XElement whole = StageMap.Complete(map, source);
        foreach (string side in (ReadOnlySpan<string>)["tilewidth", "tileheight"])
        {
            if (!int.TryParse((string?)whole.Attribute(side), CultureInfo.InvariantCulture, out int pixels) || pixels <= 0)
                throw source.Fail(map, $"the map needs a {side}: it is a single tile, as large as its picture");
        }
        if (whole.Descendants("imagelayer").FirstOrDefault(layer => layer.Element("image") is null) is { } bare)
            throw source.Fail(map, $"the place has no layer \"{(string?)bare.Attribute("name")}\" there");
        CheckPaths(source, map, [.. Paths(whole, "")]);
        output.Add(source.Name + source.Extension, Encoding.UTF8.GetBytes(whole.ToString()));
    }

    public IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles) => new MapWords(source, bundles).Mistakes();

    /// <summary>True for files below "bg" or "zmbg" in a bundle.</summary>
    internal static bool IsMap(Source source) =>
        source.Extension == ".xml" && source.Bundle != Bundle.BuiltIn && source.Name.Split('/')[0] is "bg" or "zmbg";

    private static void CheckLayers(Source source, XElement parent, Output output)
    {
        var names = new HashSet<string>(StringComparer.Ordinal);
        foreach (XElement layer in parent.Elements().Where(TmxLayer.IsLayer))
        {
            string name = (string?)layer.Attribute("name") ?? "";
            if (name == "" || name.Contains('/') || !names.Add(name))
                throw source.Fail(layer, $"a layer is found by its name, so it needs a unique one without \"/\", not \"{name}\"");
            CheckProperties(source, layer);
            if (layer.Name.LocalName == "imagelayer")
                NeedPicture(source, layer, output);
            CheckLayers(source, layer, output);
        }
    }

    private static IEnumerable<string> Paths(XElement parent, string folder) => parent.Elements().Where(TmxLayer.IsLayer)
        .SelectMany(layer => Paths(layer, $"{folder}{(string?)layer.Attribute("name")}/").Prepend(folder + (string?)layer.Attribute("name")));

    /// <summary>Reports layers that do not exist. Layers of other maps, whose paths start with a place, are not checked here.</summary>
    private static void CheckPaths(Source source, XElement map, HashSet<string> known)
    {
        foreach (XElement layer in map.Descendants().Where(TmxLayer.IsLayer))
        {
            var properties = new PropertyDict(layer);
            IEnumerable<string> named = OfLayers.SelectMany(name => properties.GetValue(name).Split(','))
                .Concat(new[] { properties.ACTIONS, properties.AUTO_ACTIONS }.SelectMany(actions => actions ?? [])
                    .Where(action => NamesLayer.Contains(action.Type)).Select(action => action.SearchPath ?? ""))
                .Append(properties.GetValue("mask") is var mask && mask != "none" ? mask : "")
                .Concat(properties.GetValue("tap_useitem_overlay").SplitByNewLine().Select(line => line.Split('@').ElementAtOrDefault(1) ?? ""));
            if (named.FirstOrDefault(path => path != "" && !path.StartsWith("bg", StringComparison.Ordinal)
                    && !path.StartsWith("zmbg", StringComparison.Ordinal) && !known.Contains(path)) is { } missing)
                throw source.Fail(layer, $"there is no layer \"{missing}\"; there are {string.Join(", ", known)}");
        }
    }

    private static void CheckProperties(Source source, XElement owner)
    {
        string[] known = Properties[owner.Name.LocalName];
        foreach (XElement property in owner.Elements("properties").Elements("property"))
        {
            string name = (string?)property.Attribute("name") ?? "";
            XElement at = ((IXmlLineInfo)property).HasLineInfo() ? property : owner;        // it was written as an attribute
            if (!known.Contains(name))
                throw source.Fail(at, $"\"{name}\" is not known here; there are {string.Join(", ", known)}");
            foreach (string line in ((string?)property.Attribute("value") ?? property.Value).SplitByNewLine())
            {
                if (name is "show_when" or "hide_when" && !(line.Split(':') is [not "", var value] && value.TryParseBool(out _)))
                    throw source.Fail(at, $"\"{line}\" is not a condition; write a flag, \":\", and true or false");
                if (name == "moves" && line.Trim() != "" && !LayerMotion.IsValid(line.Trim()))
                    throw source.Fail(at, $"\"{line}\" is not a movement; write one of {string.Join(", ", LayerMotion.Words)}, then \"time:value time:value …\"");
                if (name == "light" && PlaceLight.Read(line) is null)
                    throw source.Fail(at, $"\"{line}\" is not a light; write its colour, \"#FF9A80\", and, if it does not fall everywhere, the x from which it does");
                if (name is "tap_action" or "auto_tap_action" && line != "" && new TmxActionData(line).Type == TmxActionType.none)
                    throw source.Fail(at, $"\"{line}\" is not an action; there are {string.Join(", ", Enum.GetNames<TmxActionType>())}");
            }
        }
    }

    /// <summary>Pictures from other folders may be in another bundle, and are not checked here.</summary>
    private static void NeedPicture(Source source, XElement layer, Output output)
    {
        if ((string?)layer.Element("image")?.Attribute("source") is not { Length: > 0 } picture)
        {
            if (StageMap.IsPart(layer.Ancestors().Last()))
                return;                                 // it is the place's own picture
            throw source.Fail(layer, "the layer has no picture");
        }
        if (!picture.StartsWith("../", StringComparison.Ordinal) && !picture.EndsWith("frame+.png", StringComparison.Ordinal))
            output.Needs.Add(($"{source.Folder}/{picture.RemoveFromEnd(".png")}", source.Location(layer)));
    }
}
