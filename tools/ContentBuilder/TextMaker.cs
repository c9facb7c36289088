using System.Text;
using System.Text.Json;
using Game.Story;

namespace ContentBuilder;

/// <summary>Tables and other texts: Assets.Text gives them as they are. What the game could not read is told here.</summary>
public sealed class TextMaker : IMaker
{
    private const string Things = "sheets/TC/CSV/gamesetting/ItemExplain.tsv";
    private const string PicturesOfThings = "story_item";

    public int Version => 2;

    public bool Takes(Source source) => source.Ending is ".tsv" or ".csv" or ".txt" or ".json" && !ScriptMaker.IsScript(source);

    public void Make(Source source, Output output)
    {
        byte[] text = source.Bytes();
        if (MistakeIn(source.Path, text) is { } mistake)
            throw source.Fail(mistake.Line, mistake.Reason);
        output.Add(source.Name, text);
    }

    public IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles) =>
        from row in source.Path == Things ? source.Text().Split('\n').Index() : []
        let thing = row.Item.Split('\t')[0]
        where thing.StartsWith(GameItemsController.Mark, StringComparison.Ordinal)
            && bundles.GetValueOrDefault(PicturesOfThings)?.SpriteNames.Contains($"{PicturesOfThings}/{thing}") != true
        select source.Fail(row.Index + 1, $"there is no picture \"{thing}\" in the bundle {PicturesOfThings}").Message;

    /// <summary>Null for a text that the game can read.</summary>
    internal static (int Line, string Reason)? MistakeIn(string path, byte[] text) => Path.GetExtension(path) switch
    {
        ".json" => MistakeInJson(text),
        ".tsv" or ".csv" => MistakeInSheet(Encoding.UTF8.GetString(text)),
        _ => null,
    };

    private static (int Line, string Reason)? MistakeInJson(byte[] json)
    {
        try
        {
            JsonDocument.Parse(json).Dispose();
            return null;
        }
        catch (JsonException exception)
        {
            return ((int)(exception.LineNumber ?? 0) + 1, exception.Message.Split(" LineNumber:")[0]);
        }
    }

    /// <summary>One line that is too wide, and the game reads nothing of the sheet.</summary>
    private static (int Line, string Reason)? MistakeInSheet(string sheet)
    {
        string[] lines = sheet.Split('\n');
        char separator = lines[0].Contains('\t') ? '\t' : ',';
        int width = lines[0].Count(letter => letter == separator);
        int wide = Array.FindIndex(lines, line => line.Count(letter => letter == separator) > width);
        return wide < 0 ? null : (wide + 1, "this line has more cells than the first one");
    }
}
