using System.Text;
using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>The scripts of the stages. They stay as they are, but what could not be played is told here, and not to the player.</summary>
public sealed class ScriptMaker : IMaker
{
    private const string Common = "sheets/TC/CSV/gamecsv_common/talk_common.tsv";
    private const int HeaderLine = 1;

    public int Version => 1;

    public bool Takes(Source source) => IsScript(source);

    public void Make(Source source, Output output)
    {
        List<(int Line, GameCSVData Row)> rows = Read(source.Text(), out string? mistake);
        if (mistake is not null)
            throw source.Fail(HeaderLine, mistake);
        byte[]? common = source.Path == Common ? null : source.Other(Common);
        Dictionary<GameCSVData, int> lines = rows.ToDictionary(row => row.Row, row => row.Line);
        string[] mistakes =
        [
            .. ScriptCheck.MistakesIn([.. lines.Keys], common is null ? [] : Read(Encoding.UTF8.GetString(common), out _).Select(row => row.Row))
                .Concat(MissingPlaces(source, lines.Keys))
                .OrderBy(found => lines[found.Row])
                .Select(found => source.Fail(lines[found.Row], $"{found.Column}: {found.Reason}").Message),
        ];
        if (mistakes.Length > 0)
            throw new ContentException(string.Join('\n', mistakes));
        output.Add(source.Name, source.Bytes());
    }

    /// <summary>What the rows show and play must be there, and in a bundle that is open during the stage.</summary>
    public IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles)
    {
        List<(int Line, GameCSVData Row)> rows = Read(source.Text(), out _);
        HashSet<string> open =
        [
            .. StageBundles.Of(Path.GetFileName(source.Name)), .. StageBundles.ProcessCSVData(rows.Select(row => row.Row)).Bundles,
            .. new[] { "AppCommonSceneSO", "StoryGameSceneSO" }.SelectMany(scene => TableAsset.Load<LoadSceneSO>(scene)?.List_Assetbundle ?? []),
        ];
        string place = "";
        foreach ((int line, GameCSVData row) in rows)
        {
            place = row.Index_Bg != "" ? row.Index_Bg : GameDataDictionary.IsOpening(row.Index_SearchTag) ? "" : place;      // a block can begin in any place
            foreach (string option in MissingLayers(row, place, Path.GetFileName(source.Name), bundles))
                yield return source.Fail(line, $"BgOption: there is no \"{option}\" in {place}").Message;
            foreach (RowAsset asset in RowAssets.Of(row).Distinct())
            {
                if (!Has(bundles.GetValueOrDefault(asset.Bundle), asset.Path))
                    yield return source.Fail(line, $"{asset.Column}: there is no \"{asset.Path}\" in the bundle {asset.Bundle}").Message;
                else if (source.Path != Common && !open.Contains(asset.Bundle))
                    yield return source.Fail(line, $"{asset.Column}: the bundle {asset.Bundle} must stand in the stage's \"listAB\"").Message;
            }
        }
    }

    private static IEnumerable<string> MissingLayers(GameCSVData row, string place, string stage, IReadOnlyDictionary<string, Bundle> bundles)
    {
        if (row.Index_BgOption == "" || !bundles.TryGetValue(place, out Bundle? bundle)
            || new GameBackgroundData { BackgroundID = place, AtStage = stage }.ListPath.Select(bundle.Text).FirstOrDefault(text => text is not null) is not { } map)
            return [];
        HashSet<string> layers = [.. Paths("", TmxMap.Read(map).Layers)];
        return row.Index_BgOption.Split('@').Select(option => option.TrimStart("off-").Split('-')[0]).Where(path => !path.StartsWith("bg_", StringComparison.Ordinal) && !layers.Contains(path));

        static IEnumerable<string> Paths(string folder, IReadOnlyList<TmxLayer> layers) => layers.SelectMany(layer => Paths($"{folder}{layer.Name}/", layer.Layers).Prepend(folder + layer.Name));
    }

    private static bool Has(Bundle? bundle, string path) =>
        bundle is not null && (bundle.SpriteNames.Contains(path) || bundle.Exists(path + Clip.Ending) || bundle.Exists(path + Template.Ending));

    internal static bool IsScript(Source source) => source.Ending == ".tsv" && source.Path.Contains("/CSV/gamecsv_", StringComparison.Ordinal);

    /// <summary>The rows with their lines in the file; empty ones only keep others apart.</summary>
    private static List<(int Line, GameCSVData Row)> Read(string text, out string? mistake)
    {
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        string[] header = lines[0].Split('\t');
        var rows = new List<(int, GameCSVData)>();
        mistake = header.Length > 23 && header[23] == "BGM" ? null : "column 24 should be BGM";
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            if (cells.Length > header.Length)
                mistake ??= $"line {i + 1} has more cells than this one";
            if (cells.Any(cell => cell != ""))
                rows.Add((i + 1, TextLoader.ParseFromArray<GameCSVData>(new Grid([cells], cells.Length), skipHeader: true)[0]));
        }
        return rows;
    }

    private static IEnumerable<(GameCSVData Row, string Column, string Reason)> MissingPlaces(Source source, IEnumerable<GameCSVData> rows)
    {
        string stage = Path.GetFileName(source.Name);
        foreach (GameCSVData row in rows.Where(row => row.Index_Bg != ""))
        {
            var place = new GameBackgroundData { BackgroundID = row.Index_Bg, AtStage = stage };
            if (!place.ListPath.Any(path => source.Other($"bundles/{row.Index_Bg}/{path}") is not null))
                yield return (row, "Bg", $"there is no place \"{row.Index_Bg}\"");
        }
    }
}
