using System.Text.Json;
using Game.Story;

namespace Tests;

/// <summary>
/// Whoever taps whatever he can still comes to the end of a stage. Three strangers play each; a hundred do so after "STRANGERS=100 ./test NoStageHasADeadEnd".
/// </summary>
public sealed class StrangerTests
{
    private const int Usual = 3;

    private static readonly int Strangers = int.TryParse(Environment.GetEnvironmentVariable("STRANGERS"), out int count) ? count : Usual;

    /// <summary>Now and then there is one who takes his time.</summary>
    private const int Patience = 12000;

    /// <summary>All of the chart and of the special stories that are written.</summary>
    public static TheoryData<string> Stages =>
    [
        .. Numbers("SODB_StorySelect_StoryStatus").Concat(Numbers("SODB_StorySelect_ChapterTitle").Where(story => story.StartsWith("SS", StringComparison.Ordinal)))
            .Where(stage => StageBundles.Split(stage) is var (tag, sheet, _) && File.Exists(Path.Combine(Content, "sheets", "TC", "CSV", tag, $"{sheet}.tsv"))),
    ];

    private static string Content => Path.Combine(WholeContent.Root, "content");

    [Theory]
    [MemberData(nameof(Stages))]
    public void NoStageHasADeadEnd(string stage)
    {
        Assert.Empty(WholeContent.Problems);
        string file = Path.GetTempFileName();
        File.WriteAllText(file, $"scene Title\nstage {stage}\nwander {Patience}\nscene StorySelect within 60");
        Parallel.For(1, Strangers + 1, seed => PlayTests.Play(file, data: "", seed));
        File.Delete(file);
    }

    private static IEnumerable<string> Numbers(string table)
    {
        using JsonDocument rows = JsonDocument.Parse(File.ReadAllText(Path.Combine(Content, "tables", $"{table}.json")));
        return [.. rows.RootElement.GetProperty("SODataBase").EnumerateArray().Select(row => row.GetProperty("StoryNo").GetString()!)];
    }
}
