using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace ContentBuilder;

/// <summary>Finds what a stage requires but never provides: flags, items, talks, layers, answers. Each of these would leave the player stuck.</summary>
public sealed class StageCheck
{
    private readonly IReadOnlyCollection<GameCSVData> _rows;
    private readonly StagePlaces _places;
    private readonly StageStock _stock;
    private readonly GameStageData.Header _header = new();
    private readonly GameCSVData? _headerRow;
    private readonly IReadOnlyCollection<string> _items;
    private readonly Grid _people;
    private readonly string _stage;

    /// <param name="common">The talks that all stages share.</param>
    /// <param name="items">All items in the game.</param>
    /// <param name="people">The sheet with the notes about people.</param>
    /// <param name="mapAt">Returns the text of the map at a path, or null.</param>
    public StageCheck(
        string stage, IReadOnlyCollection<GameCSVData> rows, IEnumerable<GameCSVData> common, IReadOnlyCollection<string> items, Grid people,
        Func<string, string?> mapAt)
    {
        (_stage, _rows, _items, _people) = (stage, rows, items, people);
        var nobody = new Dictionary<string, CharaNameData>();
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData(rows, nobody);
        if (blocks.GetValueOrDefault(StoryFlag.Begun)?[0] is { } first && GameStageData.ReadHeader(first.Index_CustomTag) is { } header)
            (_headerRow, _header) = (first, header);
        foreach ((string tag, List<GameCSVData> block) in GameDataDictionary.ProcessGameData(common, nobody))
            blocks.TryAdd(tag, block);
        _places = new StagePlaces(stage, Named(), mapAt);
        var begin = new GameCSVData { Index_CustomTag = (_header.customtag ?? "").Replace('\n', '@') };
        _stock = new StageStock(rows.Append(begin), blocks, _header, _places);
    }

    public IEnumerable<(PlaceLayer Layer, string Reason)> MistakesInPlaces() =>
        _places.Layers.SelectMany(layer => new PlaceCheck(_stage, layer, _places, _stock, _items).Mistakes().Select(reason => (layer, reason)));

    public IEnumerable<(GameCSVData Row, string Column, string Reason)> MistakesInRows()
    {
        foreach (string reason in MistakesInHeader())
            yield return (_headerRow!, "CustomTag", reason);
        string place = "";
        foreach (GameCSVData row in _rows)
        {
            if (row.Index_Bg != "" || GameDataDictionary.IsOpening(row.Index_SearchTag))
                place = row.Index_Bg;                       // without a place, a block can start in any of them
            foreach (string layer in LayersOf(row).Where(layer => !IsIn(place, layer)))
                yield return (row, "BgOption", $"there is no \"{layer}\" in {(place == "" ? "any place" : place)}");
            foreach (string flag in FlagsReadBy(row).Where(flag => !_stock.Sets(flag)))
                yield return (row, "NextTag", $"nothing sets the flag \"{flag}\"");
            foreach (string stage in StagesAfter(row).Where(stage => !StageBundles.IsWritten(stage) && !IsToCome(stage)))
                yield return (row, "NextTag", $"there is no stage \"{stage}\"");
            if (row.Index_SearchTag.RemoveFromEnd("-e") is var tag && tag.IndexOf(GameItemsController.Mark, StringComparison.Ordinal) is > 0 and var at && !_stock.Items.Contains(tag[at..]))
                yield return (row, "SearchTag", $"there is no way to get \"{tag[at..]}\"");
            if (row.NextTagType == enumTextNextType.JinmonTeiji && row.Index_NextTag != "teiji_customize" && !CanBeAnswered(row.Index_NextTag))
                yield return (row, "NextTag", $"the question has no right answer; write a block \"{row.Index_NextTag}_…\" that ends with the id of the item or person to show");
            foreach ((string key, string value) in row == _headerRow ? [] : row.Dict_Actions)
            {
                if (key == "autozoom" && !_places.Exists(value.RemoveFromEnd(GameBackgroundController.HideClose)))
                    yield return (row, "CustomTag", $"there is no close-up \"{value}\"");
                if (key == "delete_item" && !_stock.Items.Contains(value))
                    yield return (row, "CustomTag", $"there is no way to get \"{value}\"");
            }
        }
    }

    private static IEnumerable<string> LayersOf(GameCSVData row) =>
        row.Index_BgOption.Split('@').Where(option => option != "").Select(option => option.TrimStart("off-").Split('-')[0]);

    private bool IsIn(string place, string layer) =>
        _places.HasLayer(place, layer) || place == "" && _places.Layers.Exists(candidate => candidate.Path == layer);

    /// <summary>The places and close-ups that the script mentions.</summary>
    private IEnumerable<string> Named() =>
    [
        .. GameStageData.Filled(_header.listbg).Select(entry => entry.Split('@')[0]), .. _rows.Select(row => row.Index_Bg).Where(place => place != ""),
        .. _rows.SelectMany(row => row.Dict_Actions).Where(action => action.Key == "autozoom").Select(action => action.Value.RemoveFromEnd(GameBackgroundController.HideClose)),
    ];

    private IEnumerable<string> MistakesInHeader()
    {
        foreach (string entry in GameStageData.Filled(_header.listbg))
        {
            string[] parts = entry.Split('@', 2);
            if (parts[0] != "btn_map" && !_places.Exists(parts[0]))
                yield return $"there is no place \"{parts[0]}\"";
            foreach (string flag in Flags(parts.ElementAtOrDefault(1)).Where(flag => !_stock.Sets(flag)))
                yield return $"nothing sets the flag \"{flag}\"";
        }
        foreach (string entry in GameStageData.Filled(_header.listitem))
        {
            if (!_items.Contains(entry.Split('@')[0]))
                yield return $"there is no \"{entry.Split('@')[0]}\" in ItemExplain";
        }
        foreach (string recipe in GameStageData.Filled(_header.listcombine))
        {
            string[] parts = recipe.Split('@', '=');
            foreach (string item in parts[0].Split('+', StringSplitOptions.TrimEntries).Where(item => !_stock.Items.Contains(item)))
                yield return $"there is no way to get \"{item}\"";
            if (parts.Length > 2 && !_stock.Blocks.ContainsKey(parts[2]))
                yield return $"there is no block \"{parts[2]}\"";
        }
        foreach (string entry in GameStageData.Filled(_header.listautotalk))
        {
            if (GameMainController.AutoTalkData.Read(entry) is not { } talk)
            {
                yield return $"\"{entry}\" needs an \"@\" and a condition";
                continue;
            }
            if (!_stock.Blocks.ContainsKey(talk.TalkTag))
                yield return $"there is no block \"{talk.TalkTag}\"";
            foreach ((GameMainController.AutoTalkType type, string text) in talk.ListCondition)
            {
                bool isView = type is GameMainController.AutoTalkType.MoveToBackground or GameMainController.AutoTalkType.AtBackground or GameMainController.AutoTalkType.MoveToZoom;
                if (isView ? !_places.Exists(text) : !_stock.Sets(text))
                    yield return isView ? $"there is no place \"{text}\"" : $"nothing sets the flag \"{text}\"";
            }
            foreach (string word in GameMainController.AutoTalkData.UnknownWords(entry))
                yield return $"\"{word}\" is not a condition; there are {string.Join(", ", GameMainController.AutoTalkData.Words.Keys)}";
        }
        if (_header.gameover_stage is { Length: > 0 } lost && !StageBundles.IsWritten(lost))
            yield return $"there is no stage \"{lost}\"";
    }

    private static IEnumerable<string> StagesAfter(GameCSVData row) => row.Index_NextTag.Split('@')
        .Select(way => way.Split('#')[0])
        .Where(way => way.StartsWith("csv", StringComparison.Ordinal) && way != "csv")
        .Select(StageExit.StageOf);

    /// <summary>True if the stage chart shows it already, or if it would be the start of the next chapter.</summary>
    private bool IsToCome(string stage) =>
        stage == $"{StageId.Of(_stage).ChapterNumber + 1}_1" || StageDataManager.SODB_StoryStatus.SODataBase.Exists(row => row.StoryNo == stage);

    private static IEnumerable<string> FlagsReadBy(GameCSVData row) =>
    [
        .. row.DictionaryQuestion?.Values.Select(answer => answer.Condition.Split(':')[0]) ?? [],
        .. row.NextTagType == enumTextNextType.StageEnd ? row.Index_NextTag.Split('@').SelectMany(way => Flags(way.Split('#').ElementAtOrDefault(1))) : [],
        .. row.Dict_Actions.Where(action => action.Key == "tap_anothertag_set").Select(action => action.Value.Split(':')[^1]),
    ];

    private static IEnumerable<string> Flags(string? condition) => (condition ?? "").Split(',').Select(item => item.Split(':')[0]);

    /// <summary>True if the player can show the right answer: an item that she can have, or a person whose portrait she has.</summary>
    private bool CanBeAnswered(string question) => _stock.Blocks.Keys
        .Where(tag => tag.StartsWith($"{question}_", StringComparison.Ordinal))
        .Select(tag => tag[(question.Length + 1)..])
        .Any(shown => _stock.Items.Contains(shown) || StoryCharacter.Of(_stage, _people).Exists(person => person.c_ID == shown));
}
