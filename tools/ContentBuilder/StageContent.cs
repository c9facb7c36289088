using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>What a stage can show and play, asked row by row from its first on.</summary>
/// <param name="bundles">All there are.</param>
internal sealed class StageContent(string stage, IEnumerable<GameCSVData> rows, IReadOnlyDictionary<string, Bundle> bundles)
{
    private const string Items = "TC/CSV/gamesetting/ItemExplain";

    private readonly string[] _items = Assets.Exists(Items) ? [.. Assets.Text(Items).Split('\n').Select(item => item.Split('\t')[0])] : [];

    /// <summary>The bundles that the game opens for this stage.</summary>
    private readonly HashSet<string> _open =
    [
        .. StageBundles.Of(stage), .. StageBundles.ProcessCSVData(rows).Bundles,
        .. new[] { "AppCommonSceneSO", "StoryGameSceneSO" }.SelectMany(scene => TableAsset.Load<LoadSceneSO>(scene)?.List_Assetbundle ?? []),
    ];

    private string _place = "";

    public IEnumerable<(string Column, string Reason)> MissingFor(GameCSVData row)
    {
        if (row.Index_Bg != "" || GameDataDictionary.IsOpening(row.Index_SearchTag))
            _place = row.Index_Bg;                      // without one, a block can begin in any place
        if (row.Index_Bg != "" && MapOf(row.Index_Bg) is null)
            yield return ("Bg", $"there is no place \"{row.Index_Bg}\"");
        foreach (string layer in MissingLayers(row.Index_BgOption))
            yield return ("BgOption", $"there is no \"{layer}\" in {_place}");
        if (row.NextTagType == enumTextNextType.GetItem && row.Index_NextTag.TrimStart("ig-") is var item && !_items.Contains(item))
            yield return ("NextTag", $"there is no \"{item}\" in ItemExplain");
        foreach (RowAsset asset in RowAssets.Of(row).Distinct())
        {
            if (!Has(asset))
                yield return (asset.Column, $"there is no \"{asset.Path}\" in the bundle {asset.Bundle}");
            else if (!_open.Contains(asset.Bundle))
                yield return (asset.Column, $"the bundle {asset.Bundle} must stand in the stage's \"listAB\"");
        }
    }

    private static IEnumerable<string> Paths(string folder, IReadOnlyList<TmxLayer> layers) =>
        layers.SelectMany(layer => Paths($"{folder}{layer.Name}/", layer.Layers).Prepend(folder + layer.Name));

    /// <summary>Those of another place, which begin with its name, are passed over.</summary>
    private IEnumerable<string> MissingLayers(string options)
    {
        if (options == "" || MapOf(_place) is not { } map)
            return [];
        HashSet<string> layers = [.. Paths("", TmxMap.Read(map).Layers)];
        return options.Split('@')
            .Select(option => option.TrimStart("off-").Split('-')[0])
            .Where(path => !path.StartsWith("bg_", StringComparison.Ordinal) && !layers.Contains(path));
    }

    /// <summary>The form that a place has in this stage.</summary>
    private string? MapOf(string place) => bundles.TryGetValue(place, out Bundle? bundle)
        ? new GameBackgroundData { BackgroundID = place, AtStage = stage }.ListPath.Select(bundle.Text).FirstOrDefault(text => text is not null)
        : null;

    private bool Has(RowAsset asset) =>
        bundles.TryGetValue(asset.Bundle, out Bundle? bundle)
        && (bundle.SpriteNames.Contains(asset.Path) || bundle.Exists(asset.Path + Clip.Ending) || bundle.Exists(asset.Path + Template.Ending));
}
