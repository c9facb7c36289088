using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>Copies the scripts of the stages unchanged, and reports everything that could not be played.</summary>
public sealed class ScriptMaker : IMaker
{
    private const string Common = "sheets/TC/CSV/gamecsv_common/talk_common.tsv";

    public int Version => 3;

    public bool Takes(Source source) => IsScript(source);

    public void Make(Source source, Output output)
    {
        string sheet = TextMaker.Read(source);
        if (sheet.Split('\n')[0].Split('\t').ElementAtOrDefault(23) != "BGM")
            throw source.Fail(1, "column 24 should be BGM");
        output.Add(source.Name, sheet);
    }

    /// <summary>The other mistakes depend on the game's code, so they are checked again whenever that has changed.</summary>
    public IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles)
    {
        List<(int Line, GameCSVData Row)> rows = Read(source);
        Dictionary<GameCSVData, int> lines = rows.ToDictionary(row => row.Row, row => row.Line);
        GameCSVData[] common = source.Path != Common && source.Other(Common) is { } shared
            ? [.. Read(shared).Select(row => row.Row)]
            : [];
        string stage = Path.GetFileName(source.Name);
        var content = new StageContent(stage, lines.Keys, bundles);
        var whole = new StageCheck(stage, lines.Keys, common, content.Items, content.People, content.MapAt);
        return ScriptCheck.MistakesIn([.. lines.Keys], common)
            .Concat(lines.Keys.SelectMany(row => content.MissingFor(row).Select(missing => (Row: row, missing.Column, missing.Reason))))
            .Concat(whole.MistakesInRows())
            .OrderBy(found => lines[found.Row])
            .Select(found => source.Fail(lines[found.Row], $"{found.Column}: {found.Reason}").Message)
            .Concat(whole.MistakesInPlaces().Select(found => $"{StageMap.PlaceOf(found.Layer.Map, found.Layer.Path, source)}: {found.Layer.Path}: {found.Reason}"));
    }

    internal static bool IsScript(Source source) => source.Extension == ".tsv" && source.Path.Contains("/CSV/gamecsv_", StringComparison.Ordinal);

    /// <summary>The bundles that the rows need, determined by the game's own code.</summary>
    internal static IEnumerable<string> BundlesOf(Source source) => StageBundles.ProcessCSVData(Read(source).Select(row => row.Row)).Bundles;

    /// <summary>The rows with their line numbers. Empty rows only separate others.</summary>
    private static List<(int Line, GameCSVData Row)> Read(Source source)
    {
        string[] lines = TextMaker.Read(source).Split('\n');
        var rows = new List<(int, GameCSVData)>();
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            if (cells.Any(cell => cell != ""))
                rows.Add((i + 1, TextLoader.ParseFromArray<GameCSVData>(new Grid([cells], cells.Length), skipHeader: true)[0]));
        }
        return rows;
    }
}
