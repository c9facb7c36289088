using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>Everything that can happen in a stage: the blocks that can start, the flags that can be set, and the items that can be found.</summary>
internal sealed class StageStock
{
    /// <summary>The game itself starts blocks with these tags.</summary>
    private static readonly string[] OfStory = ["s-", "tt-", "teiji"];

    private readonly HashSet<string> _begun = new(StringComparer.Ordinal) { StoryFlag.Begun };
    private readonly HashSet<string> _flags = new(StringComparer.Ordinal);

    public StageStock(IEnumerable<GameCSVData> rows, GameDataDictionary blocks, GameStageData.Header header, StagePlaces places)
    {
        Blocks = blocks;
        foreach (GameCSVData row in rows)
        {
            _begun.UnionWith(ScriptCheck.TagsAfter(row));
            _flags.UnionWith(FlagsSetIn(row));
            if (row.NextTagType is enumTextNextType.GetItem or enumTextNextType.GetGalleryCard)
                _flags.Add(row.Index_NextTag);
            if (row.NextTagType == enumTextNextType.GetItem)
                Items.Add(row.Index_NextTag.TrimStart("ig-"));
        }
        _begun.UnionWith(GameStageData.Filled(header.listautotalk).Select(entry => entry.Split('@')[0]));
        Items.UnionWith(GameStageData.Filled(header.listitem).Select(entry => entry.Split('@')[0]));
        foreach (string[] recipe in GameStageData.Filled(header.listcombine).Select(recipe => recipe.Split('@', '=')))
        {
            Items.UnionWith(recipe.Length > 1 ? recipe[1].Split('+', StringSplitOptions.TrimEntries) : []);
            _begun.UnionWith(recipe.Skip(2));
        }
        foreach (TmxLayer layer in places.Layers.Select(place => place.Layer))
        {
            _begun.UnionWith(TalksOf(layer));
            foreach (string property in (string[])["tap_set", "showed_set", "hided_set"])
                _flags.UnionWith(Lines(layer, property).Select(line => line.Split(':')[0]));
            _flags.UnionWith(CarryPuzzle.FlagsOf(layer));
            _flags.UnionWith(TmxObjectGroupController.FlagsOf(layer));
            Items.UnionWith(GiftsOf(layer));
        }
    }

    /// <summary>The blocks of the stage, and those that all stages share.</summary>
    public GameDataDictionary Blocks { get; }

    /// <summary>The items that the player can have.</summary>
    public HashSet<string> Items { get; } = new(StringComparer.Ordinal);

    /// <summary>True if the flag can be set. Saved flags may have been set in other stages.</summary>
    public bool Sets(string flag) => flag is "" or "count_osoto" || flag.StartsWith("save_", StringComparison.Ordinal) || _flags.Contains(flag)
        || Begins(flag) || Begins(flag.TrimStart(StoryFlag.Tapped(""))) || Begins(flag.TrimStart(StoryFlag.Answered("")))
        || flag.Contains("_puzzle_", StringComparison.Ordinal);

    /// <summary>The talks that a layer, or a tap on it, can start. Some are followed by "@" and the item that the player must hold.</summary>
    public static IEnumerable<string> EntriesOf(TmxLayer layer) =>
    [
        .. Lines(layer, "tap_talk"), .. Lines(layer, "tap_talk_ng"),
        .. ActionsOf(layer).Where(action => action.Type == TmxActionType.tap_talk).Select(action => action.SearchPath ?? ""),
    ];

    public static IEnumerable<TmxActionData> ActionsOf(TmxLayer layer) =>
        [.. layer.Properties.ACTIONS ?? [], .. layer.Properties.ACTIONS_AFTERCLOSE ?? [], .. layer.Properties.AUTO_ACTIONS ?? []];

    public static IEnumerable<string> GiftsOf(TmxLayer layer) =>
        [.. Lines(layer, "tap_getitem"), .. ActionsOf(layer).Where(action => action.Type == TmxActionType.getitem).Select(action => action.Parameter ?? "")];

    public static GameTalkMenuData? TopicsOf(TmxLayer layer) => layer.Properties.TryGetValue("tap_talkmenu", out string? lines)
        ? GameTalkMenuData.Read(lines, layer.Properties.GetValueOrDefault("tap_talkmenu_teiji"))
        : null;

    public static IEnumerable<string> Lines(TmxLayer layer, string property) =>
        layer.Properties.GetValue(property).SplitByNewLine(StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static IEnumerable<string> TalksOf(TmxLayer layer) =>
    [
        .. EntriesOf(layer).Select(entry => entry.Split('@')[0].RemoveFromEnd("-e")), .. TopicsOf(layer)?.Keys ?? Enumerable.Empty<string>(),
        .. TopicsOf(layer)?.ListTeiji.Select(entry => entry.Split('@')[^1]) ?? [],
    ];

    private static IEnumerable<string> FlagsSetIn(GameCSVData row) =>
        from action in row.Dict_Actions
        let value = action.Key == "endtalk" && action.Value.StartsWith("tap_set#", StringComparison.Ordinal) ? action.Value["tap_set#".Length..]
            : action.Key is "tap_set" or "tap_anothertag_set" ? action.Value
            : ""
        where value != ""
        select value.Split(':')[0];

    private bool Begins(string tag) => _begun.Contains(tag) || Array.Exists(OfStory, beginning => tag.StartsWith(beginning, StringComparison.Ordinal));
}
