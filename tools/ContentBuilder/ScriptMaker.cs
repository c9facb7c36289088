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
        var content = new StageContent(Path.GetFileName(source.Name), rows.Select(row => row.Row), bundles);
        return rows.SelectMany(row => content.MissingFor(row.Row).Select(missing => source.Fail(row.Line, $"{missing.Column}: {missing.Reason}").Message));
    }

    internal static bool IsScript(Source source) => source.Ending == ".tsv" && source.Path.Contains("/CSV/gamecsv_", StringComparison.Ordinal);

    /// <summary>What the rows name, by the game's own rules.</summary>
    internal static IEnumerable<string> BundlesOf(Source source) => StageBundles.ProcessCSVData(Read(source.Text(), out _).Select(row => row.Row)).Bundles;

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
