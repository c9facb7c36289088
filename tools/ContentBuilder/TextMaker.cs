using System.Text.Json;
using System.Text.Json.Serialization;
using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;
using Game.Gallery;
using Game.MiniGame;
using Game.Player;
using Game.Shop;
using Game.Story;

namespace ContentBuilder;

/// <summary>Copies tables and other texts, which Assets.Text returns unchanged. Everything that the game could not read is reported here.</summary>
public sealed class TextMaker : IMaker
{
    private const string Things = "sheets/TC/CSV/gamesetting/ItemExplain.tsv";
    private const string PicturesOfThings = "story_item";
    private const string NeedsOfScene = "SceneSO";

    /// <summary>The record type with which the game reads each table.</summary>
    private static readonly Dictionary<string, Type> Tables = new(StringComparer.Ordinal)
    {
        ["AppCommon_Notifications"] = typeof(AppCommon_Notifications),
        ["SODB_AppItem_Data"] = typeof(SODB_AppItem),
        ["SODB_Gallery_MoveStill"] = typeof(SODB_StillData),
        ["SODB_Gallery_Still"] = typeof(SODB_StillData),
        ["SODB_MiniGame_UserInfoTable"] = typeof(SODB_MiniGame_UserInfoTable),
        ["SODB_Shop_ExchangeData"] = typeof(SODB_ShopPurchase),
        ["SODB_Shop_PurchaseData"] = typeof(SODB_ShopPurchase),
        ["SODB_StorySelect_ChapterTitle"] = typeof(SODB_StoryChapterTitle),
        ["SODB_StorySelect_StoryStatus"] = typeof(SODB_StoryStatus),
        ["SODB_TimeJobGame_DropData"] = typeof(SODB_TimeJobGame_DropData),
        ["SODB_TimeJobGame_SpotRenovation"] = typeof(SODB_TimeJobGame_SpotRenovation),
    };

    private static readonly JsonSerializerOptions Strict = new(JsonRecord.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    public int Version => 4;

    public bool Takes(Source source) => IsText(source) && !ScriptMaker.IsScript(source);

    public void Make(Source source, Output output) => output.Add(source.Name, Read(source));

    public IEnumerable<string> MistakesAmongAll(Source source, IReadOnlyDictionary<string, Bundle> bundles)
    {
        Type? record = source.Name.EndsWith(NeedsOfScene, StringComparison.Ordinal) ? typeof(LoadSceneSO) : Tables.GetValueOrDefault(source.Name);
        if (record is not null && MistakeInJson(source, record) is { } mistake)
            return [mistake.Message];
        return source.Path == Things ? ThingsWithoutPicture(source, bundles.GetValueOrDefault(PicturesOfThings)) : [];
    }

    internal static bool IsText(Source source) => source.Extension is ".tsv" or ".csv" or ".txt" or ".json";

    /// <summary>Returns the text in the format that the game reads.</summary>
    /// <exception cref="ContentException">The game could not read it.</exception>
    internal static string Read(Source source) => source.Extension switch
    {
        ".json" => MistakeInJson(source, typeof(JsonElement)) is { } mistake ? throw mistake : source.Text(),
        ".tsv" or ".csv" => ReadSheet(source),
        _ => source.Text(),
    };

    private static ContentException? MistakeInJson(Source source, Type record)
    {
        try
        {
            JsonSerializer.Deserialize(source.Text(), record, Strict);
            return null;
        }
        catch (JsonException exception)
        {
            return source.Fail((int)(exception.LineNumber ?? 0) + 1, exception.Message.Split(" | LineNumber:")[0].RemoveFromEnd(" Path: $"));
        }
    }

    /// <summary>
    /// Checks that no line is too wide, or the game would read nothing of the sheet. Removes the quotes with which spreadsheet programs surround a cell that
    /// has one, since the game knows none.
    /// </summary>
    private static string ReadSheet(Source source)
    {
        string[] lines = source.Text().ReplaceLineEndings("\n").Split('\n');
        string header = Array.Find(lines, line => line != "") ?? "";
        char separator = TextLoader.SeparatorOf(header);
        int width = header.Split(separator).Length;
        for (int i = 0; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split(separator);
            if (Array.Exists(cells, cell => cell is ['"', ..] && cell.Count(letter => letter == '"') % 2 == 1))
                throw source.Fail(i + 1, $"a cell starts with a quote that is not closed; a cell cannot contain a line break or a {(separator == '\t' ? "tab" : "comma")}");
            if (cells.Length > width)
                throw source.Fail(i + 1, "this line has more cells than the first one");
            lines[i] = string.Join(separator, cells.Select(WithoutQuotes));
        }
        return string.Join('\n', lines);
    }

    /// <summary>Removes the quotes of a spreadsheet program, which also doubles any quotes between them. Other quotes belong to the text.</summary>
    private static string WithoutQuotes(string cell) =>
        cell is ['"', .. var quoted, '"'] && !quoted.Replace("\"\"", "", StringComparison.Ordinal).Contains('"')
            ? quoted.Replace("\"\"", "\"", StringComparison.Ordinal) : cell;

    private static IEnumerable<string> ThingsWithoutPicture(Source source, Bundle? pictures) =>
        from row in Read(source).Split('\n').Index()
        let thing = row.Item.Split('\t')[0]
        where thing.StartsWith(GameItemsController.Mark, StringComparison.Ordinal) && pictures?.SpriteNames.Contains($"{PicturesOfThings}/{thing}") != true
        select source.Fail(row.Index + 1, $"there is no picture \"{thing}\" in the bundle {PicturesOfThings}").Message;
}
