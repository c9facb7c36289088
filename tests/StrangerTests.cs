using System.Text.Json;
using Game.Story;

namespace Tests;

/// <summary>
/// Random players reach the end of each stage, whatever they press. Three of them play each stage; "STRANGERS=100 ./test NoStageHasADeadEnd" runs a hundred.
/// Every other one only taps what can be seen; the rest also open the menu, use keys, and do not wait until they are asked.
/// </summary>
public sealed class StrangerTests
{
    private const int Usual = 3;

    private static readonly int Strangers = int.TryParse(Environment.GetEnvironmentVariable("STRANGERS"), out int count) ? count : Usual;

    /// <summary>The maximum time in seconds; some strangers are slow.</summary>
    private const int Patience = 20000;

    /// <summary>All stages of the chart and of the special stories that are written.</summary>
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
        string[] files = [.. new[] { "wander", "pester" }.Select(step => Write($"scene Title\nstage {stage}\n{step} {Patience}\nscene StorySelect within 60"))];
        Parallel.For(1, Strangers + 1, seed => PlayTests.Play(files[seed % 2], data: "", seed));
        Array.ForEach(files, File.Delete);
    }

    private static string Write(string play)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, play);
        return file;
    }

    private static IEnumerable<string> Numbers(string table)
    {
        using JsonDocument rows = JsonDocument.Parse(File.ReadAllText(Path.Combine(Content, "tables", $"{table}.json")));
        return [.. rows.RootElement.GetProperty("SODataBase").EnumerateArray().Select(row => row.GetProperty("StoryNo").GetString()!)];
    }
}
