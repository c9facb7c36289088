using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>A layer of a place or a close-up, as it is in one stage.</summary>
/// <param name="Map">The path of its map in the bundle.</param>
/// <param name="Path">The names of the layers around it and its own name, separated by "/".</param>
public sealed record PlaceLayer(string View, string Map, string Path, TmxLayer Layer);

/// <summary>The places and close-ups that can be seen in a stage: those in its script, and all that can be reached from there.</summary>
public sealed class StagePlaces
{
    private const string CloseUp = "zmbg_";

    private static readonly string[] Ways = ["left", "top", "right", "bottom"];

    private readonly string _stage;
    private readonly Func<string, string?> _textOf;
    private readonly Dictionary<string, (string Path, TmxMap Map)?> _maps = new(StringComparer.Ordinal);

    /// <param name="textOf">Returns the text of the map at a path, or null.</param>
    public StagePlaces(string stage, IEnumerable<string> named, Func<string, string?> textOf)
    {
        (_stage, _textOf) = (stage, textOf);
        var open = new Queue<string>(named);
        while (open.TryDequeue(out string? view))
        {
            if (_maps.ContainsKey(view) || !Exists(view))
                continue;
            TmxMap map = _maps[view]!.Value.Map;
            Layers.AddRange(In(view, "", map.Layers));
            foreach (string next in LedToBy(map).Concat(Layers.Where(layer => layer.View == view).SelectMany(layer => CloseUpsOf(layer.Layer))))
                open.Enqueue(next);
        }
    }

    /// <summary>The layers of all of them, from back to front.</summary>
    public List<PlaceLayer> Layers { get; } = [];

    public static bool IsCloseUp(string view) => view.StartsWith(CloseUp, StringComparison.Ordinal);

    public static IEnumerable<string> CloseUpsOf(TmxLayer layer) =>
        layer.Properties.TryGetValue("tap_zoom", out string? zoom) ? [zoom.RemoveFromEnd(GameBackgroundController.HideClose)] : [];

    /// <summary>The neighbours of a place, without the folders of those that are elsewhere.</summary>
    public static IEnumerable<string> LedToBy(TmxMap map) =>
        Ways.Select(way => map.Properties.GetValue(way)).Where(place => place != "").Select(place => place[(place.LastIndexOf('/') + 1)..]);

    public bool Exists(string view) => MapOf(view) is not null;

    /// <summary>True if a layer exists. The path can start with a place or close-up; otherwise it refers to the given one.</summary>
    public bool HasLayer(string view, string path)
    {
        if (path.StartsWith("bg_", StringComparison.Ordinal) || IsCloseUp(path))
            (view, path) = path.Split('/', 2) is [var other, var rest] ? (other, rest) : (path, "");
        return MapOf(view) is { } found && (path == "" || In(view, "", found.Map.Layers).Any(layer => layer.Path == path));
    }

    private (string Path, TmxMap Map)? MapOf(string view)
    {
        if (_maps.TryGetValue(view, out (string, TmxMap)? cached))
            return cached;
        var place = new GameBackgroundData { BackgroundID = view, AtStage = _stage, Type = IsCloseUp(view) ? TmxRootType.Zoom : TmxRootType.Background };
        foreach (string path in place.ListPath)
        {
            if (_textOf(path) is { } text)
                return _maps[view] = (path, TmxMap.Read(text));
        }
        return _maps[view] = null;
    }

    private IEnumerable<PlaceLayer> In(string view, string folder, IReadOnlyList<TmxLayer> layers) => layers.SelectMany(layer =>
        In(view, $"{folder}{layer.Name}/", layer.Layers).Prepend(new PlaceLayer(view, _maps[view]!.Value.Path, folder + layer.Name, layer)));
}
