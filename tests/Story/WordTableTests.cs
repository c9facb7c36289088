using System.Text.RegularExpressions;
using ContentBuilder;
using Game.Story;

namespace Tests;

/// <summary>The tables in docs/stages.md contain every word that the story player knows, and no others.</summary>
public sealed partial class WordTableTests
{
    public static TheoryData<string, string[]> Tables => new()
    {
        { "effect", [.. GameEffectController.Names, .. RowCheck.OfBlocks, .. GameVibrationController.Names] },
        { "look", RowFade.Commands },
        { "picture", [.. StageBundles.Stills.Select(still => $"{still.Beginning}…")] },
        { "form", [.. GameSoundController.EffectOrders, .. GameSoundController.MusicOrders] },
    };

    [Theory]
    [MemberData(nameof(Tables))]
    public void EveryWordHasItsPlaceInATable(string table, string[] words)
    {
        IEnumerable<string> lines = File.ReadLines(Path.Combine(WholeContent.Root, "docs", "stages.md"))
            .SkipWhile(line => !line.StartsWith($"| {table} |", StringComparison.Ordinal)).Skip(2).TakeWhile(line => line.StartsWith('|'));
        IEnumerable<string> told = lines.SelectMany(line => Word().Matches(line.Split('|')[1])).Select(word => word.Groups[1].Value);
        if (table == "effect")
            told = told.Select(word => word.Split('-')[0]);             // without time and colour
        Assert.Equal(words.Distinct().Order(StringComparer.Ordinal), told.Order(StringComparer.Ordinal));
    }

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Word();
}
