using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Game.Framework;

namespace Game.Story;

/// <summary>What is wrong in a script before anybody plays it.</summary>
public static class ScriptCheck
{
    private const string FirstBlock = "s1";

    /// <param name="rows">As they stand in the sheet.</param>
    /// <param name="common">The talks that all stages share; the same rows when these are being looked at.</param>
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
            if (row.Index_Damage != "" && !decimal.TryParse(row.Index_Damage, NumberStyles.Number, CultureInfo.InvariantCulture, out _))
                yield return (row, "Damage", $"\"{row.Index_Damage}\" is no number");
            if (row.Index_FadeTime != "" && !IsFade(row.Index_FadeTime))
                yield return (row, "FadeTime", $"\"{row.Index_FadeTime}\" is no way to the next row; write \"b1.0\", or \"b1.0-2.0\"");
            foreach (string reason in MistakesInActions(row.Index_CustomTag, mayBeHeader: row == blocks.GetValueOrDefault(FirstBlock)?[0]))
                yield return (row, "CustomTag", reason);
        }
        foreach (GameCSVData last in blocks.Values.Select(block => block[^1]).Distinct())
        {
            if (last.NextTagType == enumTextNextType.Question && last.DictionaryQuestion?.Count != last.Index_NextTag.Split('-').Length)
                yield return (last, "Question", "there must be as many answers as blocks that follow, and each block once");
            foreach (string tag in TagsAfter(last).Where(tag => !PresentedTalk.Candidates(tag.RemoveFromEnd("-e")).Any(tags.Contains)))
                yield return (last, "NextTag", $"there is no block \"{tag}\"");
        }
    }

    /// <summary>The blocks to which the last row of one can lead.</summary>
    private static IEnumerable<string> TagsAfter(GameCSVData last) => last.NextTagType switch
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
        if (mayBeHeader && cell.Contains("customtag", StringComparison.Ordinal))
            return MistakeInHeader(cell) is { } mistake ? [mistake] : [];
        return cell.Split('@', StringSplitOptions.RemoveEmptyEntries)
            .Where(action => !GameMainController.KnowsAction(action))
            .Select(action => $"nothing happens for \"{action}\"");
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
                if (setting.Value.ValueKind != (field.FieldType.IsArray ? JsonValueKind.Array : JsonValueKind.String))
                    return $"\"{setting.Name}\" must be {(field.FieldType.IsArray ? "a list of texts" : "a text")}";
            }
            return null;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return exception.Message;                   // no JSON, or no object
        }
    }

    /// <summary>The colour and one or two times; a command or a sound may follow.</summary>
    private static bool IsFade(string text)
    {
        string[] parts = text.Split('-');
        int times = parts is [_] or [_, "l" or "r"] or [_, { Length: >= 5 }] ? 1 : 2;
        return text.Contains("nemuru", StringComparison.Ordinal)
            || parts.Take(times).All(part => float.TryParse(part.AsSpan().TrimStart("bwr"), NumberStyles.Float, CultureInfo.InvariantCulture, out _));
    }
}
