using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace ContentBuilder;

/// <summary>Does the same as <see cref="StageCheck"/> for one layer of a place.</summary>
internal sealed class PlaceCheck(string stage, PlaceLayer place, StagePlaces places, StageStock stock, IReadOnlyCollection<string> items)
{
    private readonly TmxLayer _layer = place.Layer;

    private PropertyDict Properties => _layer.Properties;

    public IEnumerable<string> Mistakes() =>
    [
        .. Talks(), .. Topics(),
        .. FlagsRead().Where(flag => !stock.Sets(flag)).Distinct().Select(flag => $"nothing sets the flag \"{flag}\" in {stage}"),
        .. ItemsRead().Where(item => !stock.Items.Contains(item)).Distinct().Select(item => $"there is no way to get \"{item}\" in {stage}"),
        .. StageStock.GiftsOf(_layer).Where(item => item.StartsWith(GameItemsController.Mark, StringComparison.Ordinal) && !items.Contains(item))
            .Select(item => $"there is no \"{item}\" in ItemExplain"),
        .. StagePlaces.CloseUpsOf(_layer).Where(view => !places.Exists(view)).Select(view => $"there is no close-up \"{view}\""),
        .. LayersElsewhere().Where(path => !places.HasLayer(place.View, path)).Select(path => $"there is no layer \"{path}\""),
        .. LayersBehind().Where(path => !places.Layers.Exists(layer => !StagePlaces.IsCloseUp(layer.View) && layer.Path == path))
            .Select(path => $"there is no layer \"{path}\" in any place behind the close-up"),
        .. Refusal(),
        .. PuzzleCheck.MistakesIn(place, places, stock),
    ];

    private IEnumerable<string> Refusal()
    {
        if (Properties.ContainsKey("tap_useitem") && Properties.List_TapTalk_NG is null)
            yield return "there is no reaction to other items; write a \"tap_talk_ng\"";
    }

    private IEnumerable<string> Talks() =>
        from entry in StageStock.EntriesOf(_layer)
        where !entry.StartsWith("wait", StringComparison.Ordinal)
        let tag = entry.Split('@')[0].RemoveFromEnd("-e")
        where !PresentedTalk.Candidates(tag).Any(stock.Blocks.ContainsKey)
        select $"there is no block \"{tag}\" in {stage}";

    private IEnumerable<string> Topics()
    {
        foreach (string topic in StageStock.TopicsOf(_layer)?.Keys ?? Enumerable.Empty<string>())
        {
            if (!stock.Blocks.TryGetValue(topic, out List<GameCSVData>? rows))
                yield return $"there is no block \"{topic}\" in {stage}";
            else if (rows[0].Index_Question == "" || rows[0].Index_Serif == "")
                yield return $"the first row of \"{topic}\" needs a Question, which is the button's label, and a line";
        }
    }

    private IEnumerable<string> FlagsRead() =>
    [
        .. Properties.SHOW_WHEN?.Keys ?? Enumerable.Empty<string>(), .. Properties.HIDE_WHEN?.Keys ?? Enumerable.Empty<string>(),
        .. StageStock.ActionsOf(_layer).Where(action => action.Type == TmxActionType.WaitUntil).Select(action => action.Parameter ?? ""),
        .. StageStock.TopicsOf(_layer)?.Values.SelectMany(topic => topic.TalkCondition.Keys) ?? [],
        .. StageStock.TopicsOf(_layer)?.TeijiButtonCondition.Keys.Where(flag => flag != "TeijiButtonHide") ?? [],
        .. StageStock.TopicsOf(_layer)?.ListTeiji.Select(entry => (entry.Split('@').ElementAtOrDefault(1) ?? "").Split(':')[0]) ?? [],
    ];

    private IEnumerable<string> ItemsRead() =>
    [
        .. StageStock.Lines(_layer, "tap_useitem").Concat(StageStock.Lines(_layer, "tap_useitem_overlay")).Select(line => line.Split('@')[0]).Where(item => item != "default"),
        .. StageStock.EntriesOf(_layer).Where(entry => entry.Contains('@')).Select(entry => entry.Split('@')[1]),
        .. StageStock.Lines(_layer, "tap_deleteitem"),
    ];

    /// <summary>The paths that are used after a close-up was closed: they refer to the place behind it.</summary>
    private IEnumerable<string> LayersBehind() => (Properties.ACTIONS_AFTERCLOSE ?? [])
        .Where(action => action.Type is TmxActionType.show or TmxActionType.hide or TmxActionType.spine)
        .Select(action => action.SearchPath ?? "")
        .Where(path => path != "" && !path.StartsWith("bg_", StringComparison.Ordinal) && !StagePlaces.IsCloseUp(path));

    /// <summary>The paths that refer to other maps. Those of the same map are checked while it is built.</summary>
    private IEnumerable<string> LayersElsewhere() => StageStock.ActionsOf(_layer)
        .Select(action => action.SearchPath ?? "")
        .Where(path => path.StartsWith("bg_", StringComparison.Ordinal) || StagePlaces.IsCloseUp(path));
}
