using System.Reflection;
using System.Text.Json;
using Game.Framework;
using Game.Framework.Util;
using Game.Story;

namespace ContentBuilder;

/// <summary>Finds mistakes in a script.</summary>
public static class ScriptCheck
{
    private const string FirstBlock = "s1";

    /// <summary>Kinds of next tags that have no effect.</summary>
    private static readonly enumTextNextType[] DeadEnds =
    [
        enumTextNextType.GetArchive, enumTextNextType.SS, enumTextNextType.ChapterAnimation, enumTextNextType.LoadBG, enumTextNextType.CustomizeAction,
    ];

    /// <param name="rows">All rows of the sheet, in order.</param>
    /// <param name="common">The talks that all stages share. When these are checked themselves, the same rows.</param>
    /// <returns>Row, column and reason.</returns>
    public static IEnumerable<(GameCSVData Row, string Column, string Reason)> MistakesIn(IReadOnlyList<GameCSVData> rows, IEnumerable<GameCSVData> common)
    {
        var nobody = new Dictionary<string, CharaNameData>();
        GameDataDictionary blocks = GameDataDictionary.ProcessGameData(rows, nobody);
        HashSet<string> tags = [.. blocks.Keys, .. GameDataDictionary.ProcessGameData(common, nobody).Keys];
        HashSet<GameCSVData> played = [.. blocks.Values.SelectMany(block => block)];
        foreach (GameCSVData row in rows)
        {
            if (!played.Contains(row))
                yield return (row, "SearchTag", row.Index_SearchTag == "" ? "the row is in no block" : $"no block begins with \"{row.Index_SearchTag}\"");
            foreach ((string column, string reason) in RowCheck.MistakesIn(row))
                yield return (row, column, reason);
            foreach (string reason in MistakesInActions(row.Index_CustomTag, mayBeHeader: row == blocks.GetValueOrDefault(FirstBlock)?[0]))
                yield return (row, "CustomTag", reason);
        }
        List<GameCSVData>[] all = [.. blocks.Values.Distinct()];
        foreach ((GameCSVData, string, string) mistake in all.SelectMany(MistakesInBlock).Concat(OthersBesideDialogueBox(rows)))
            yield return mistake;
        foreach (GameCSVData last in all.Select(block => block[^1]))
        {
            if (last != rows[^1] && !IsEnd(last))
                yield return (last, "SearchTag", "the block does not end here; the tag of its last row begins with \"e\", or ends with \"-e\"");
            if (DeadEnds.Contains(last.NextTagType))
                yield return (last, "NextTag", $"\"{last.Index_NextTag}\" has no effect");
            if (LeadsAway(last) && last.Index_FadeTime != "" && RowFade.Read(last.Index_FadeTime).Colour is not null
                && !last.Index_CustomTag.Contains("endtalk#bg#", StringComparison.Ordinal))
                yield return (last, "FadeTime", "after the fade the same place would appear again for a moment; leave this out, or write \"endtalk#bg#bg_black\"");
            if (last.NextTagType == enumTextNextType.Question && last.DictionaryQuestion?.Count != last.Index_NextTag.Split('-').Length)
                yield return (last, "Question", "there must be one answer for each block in NextTag, and each block only once");
            foreach (string tag in TagsAfter(last).Where(tag => !PresentedTalk.Candidates(tag.RemoveFromEnd("-e")).Any(tags.Contains)))
                yield return (last, "NextTag", $"there is no block \"{tag}\"");
        }
    }

    private static IEnumerable<(GameCSVData Row, string Column, string Reason)> MistakesInBlock(List<GameCSVData> block)
    {
        bool isAsleep = false;
        string place = "";
        for (int i = 0; i < block.Count; i++)
        {
            GameCSVData row = block[i];
            bool isLast = i == block.Count - 1;
            if (row.Index_Bg != "" && row.Index_Bg == place && block[i - 1].Index_FadeTime == "")
                yield return (row, "Bg", $"\"{place}\" is already visible, and would fade out and in again; leave it out");
            place = row.Index_Bg == "" ? place : row.Index_Bg;
            if (i > 0 && GameDataDictionary.IsOpening(row.Index_SearchTag))
                yield return (row, "SearchTag", $"another block is called \"{row.Index_SearchTag.RemoveFromEnd("-e")}\", too");
            if (!isLast && row.NextTagType != enumTextNextType.None)
                yield return (row, "NextTag", $"\"{row.Index_NextTag}\" belongs in the last row of its block");
            isAsleep |= row.Index_displayEffect.StartsWith("nemuru", StringComparison.Ordinal);
            if (!isLast && !isAsleep && block[i + 1].Index_Bg is not "" and var next && next != row.Index_Bg && row.Index_FadeTime != ""
                && RowFade.Read(row.Index_FadeTime).Colour is null)
                yield return (row, "FadeTime", $"\"{next}\" can only appear from behind a colour; write \"b1.0\", or nothing");
            if (row.Index_displayEffect == "tansaku" && !(isLast && row.Index_NextTag == ""))
                yield return (row, "displayEffect", "\"tansaku\" belongs in the last row of a block after which nothing follows");
            if (row.Index_displayEffect == "tansaku2" && !isLast)
                yield return (row, "displayEffect", "\"tansaku2\" belongs in the last row of a block");
            if (row.Index_displayEffect is "zinmon" or "zinmon2" && !(isLast && row.NextTagType == enumTextNextType.NextTag))
                yield return (row, "displayEffect", $"\"{row.Index_displayEffect}\" belongs in the last row of a block, beside the NextTag that starts the interrogation");
            foreach ((string key, string value) in row.Dict_Actions)
            {
                if (key == "endtalk" && MistakeAtEnd(value, isLast ? row.NextTagType : null) is { } reason)
                    yield return (row, "CustomTag", reason);
            }
        }
    }

    /// <summary>True if something follows that fades in from black by itself.</summary>
    private static bool LeadsAway(GameCSVData last) =>
        last.NextTagType is enumTextNextType.StageEnd or enumTextNextType.GameOver or enumTextNextType.SpecialStory or enumTextNextType.SpineAnimation;

    /// <summary>A block of one row ends with "-e" or with a question.</summary>
    private static bool IsEnd(GameCSVData row) => GameDataDictionary.IsOpening(row.Index_SearchTag)
        ? row.Index_SearchTag.EndsWith("-e", StringComparison.Ordinal) || row.NextTagType == enumTextNextType.Question
        : row.Index_SearchTag != "";

    /// <param name="follows">What follows the row; null if it is not the last one of its block.</param>
    private static string? MistakeAtEnd(string action, enumTextNextType? follows)
    {
        bool isPicture = action.StartsWith("still-", StringComparison.Ordinal) || action.StartsWith("spine-", StringComparison.Ordinal);
        bool isView = action.StartsWith("spine#", StringComparison.Ordinal) || action.StartsWith("uimode-", StringComparison.Ordinal);
        return follows switch
        {
            null => $"\"endtalk#{action}\" belongs in the last row of its block",
            not (enumTextNextType.StageEnd or enumTextNextType.GameOver or enumTextNextType.SpecialStory) when isPicture =>
                $"\"endtalk#{action}\" is only shown at the end of a stage",
            enumTextNextType.NextTag when isView => $"\"endtalk#{action}\" is never visible, because another block follows at once",
            _ => null,
        };
    }

    /// <summary>Only one person can stand beside the dialogue box during a stage. He can change clothes, but not be replaced.</summary>
    private static IEnumerable<(GameCSVData Row, string Column, string Reason)> OthersBesideDialogueBox(IEnumerable<GameCSVData> rows)
    {
        string person = "";
        foreach (GameCSVData row in rows.Where(row => !StandingRules.IsNobody(row.Index_Main_StandChara)))
        {
            string template = StandingRules.TemplateOf(row.Index_Main_StandChara);
            if (person != "" && template != person)
                yield return (row, "Main_StandChara", $"{person} stands there for the whole stage, so {template} cannot");
            person = person == "" ? template : person;
        }
    }

    /// <summary>The blocks that can follow this last row of a block.</summary>
    internal static IEnumerable<string> TagsAfter(GameCSVData last) => last.NextTagType switch
    {
        enumTextNextType.NextTag => [last.Index_NextTag],
        enumTextNextType.Question => last.DictionaryQuestion?.Keys ?? Enumerable.Empty<string>(),
        enumTextNextType.JinmonTeiji when last.Index_NextTag != "teiji_customize" => [$"{last.Index_NextTag}_wrong"],
        enumTextNextType.StageEnd when last.Index_NextTag.Contains('@') =>
            last.Index_NextTag.Split('@').Where(way => way.Contains('#') && !way.StartsWith("csv", StringComparison.Ordinal)).Select(way => way.Split('#')[0]),
        _ => [],
    };

    private static IEnumerable<string> MistakesInActions(string cell, bool mayBeHeader)
    {
        if (cell.TrimStart() is ['{', ..])
        {
            if ((mayBeHeader ? MistakeInHeader(cell) : $"settings belong in the first row of \"{FirstBlock}\"") is { } mistake)
                return [mistake];
            cell = (GameStageData.ReadHeader(cell)?.customtag ?? "").Replace('\n', '@');
        }
        return cell.Split('@', StringSplitOptions.RemoveEmptyEntries)
            .Where(action => !GameMainController.IsAction(action))
            .Select(action => $"there is no action \"{action}\"");
    }

    private static string? MistakeInHeader(string json)
    {
        try
        {
            using JsonDocument header = JsonDocument.Parse(json);
            FieldInfo[] known = typeof(GameStageData.Header).GetFields();
            foreach (JsonProperty setting in header.RootElement.EnumerateObject())
            {
                if (Array.Find(known, field => field.Name == setting.Name) is not { } field)
                    return $"\"{setting.Name}\" is not known; there are {string.Join(", ", known.Select(field => field.Name))}";
                (string wanted, bool isRight) = field.FieldType.IsArray ? ("a list of texts", setting.Value.ValueKind == JsonValueKind.Array)
                    : field.FieldType == typeof(bool) ? ("true or false", setting.Value.ValueKind is JsonValueKind.True or JsonValueKind.False)
                    : ("a text", setting.Value.ValueKind == JsonValueKind.String);
                if (!isRight)
                    return $"\"{setting.Name}\" must be {wanted}";
            }
            return header.RootElement.TryGetProperty("customtag", out _) ? null : "the settings need a \"customtag\", which may be empty";
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return exception.Message;                   // not JSON, or not an object
        }
    }
}
