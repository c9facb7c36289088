namespace Game.Story;

public enum StageExitKind
{
    /// <summary>The stage ends, and the tag names the next one.</summary>
    Normal,

    /// <summary>The stage ends, and the tag names the stage with its bad ending.</summary>
    Bad,

    /// <summary>The stage does not end yet, but continues with a block.</summary>
    Block,
}

/// <summary>Where the last row of a stage leads: "csv1_3", or several ways with conditions, "csv1_3#lamp:true@csv1_4#lamp:false@s9#door:true".</summary>
public readonly record struct StageExit(StageExitKind Kind, string Tag)
{
    private const string Stage = "csv";

    private static readonly string[] GameOverStages = ["2_23", "5_39", "6_11", "6_23", "6_20", "7_26", "8_13", "8_15"];

    public static string StageOf(string tag) => tag.Replace(Stage, "", StringComparison.Ordinal);

    public static bool IsGameOver(string tag) => GameOverStages.Contains(StageOf(tag));

    /// <summary>
    /// Chooses one of the ways whose conditions are true: the first one to a bad ending, otherwise the last one to a block, otherwise the last one to another
    /// stage. If there is none, the tag is returned unchanged, and the stage ends.
    /// </summary>
    public static StageExit Choose(string nextTag, Func<string, bool> holds)
    {
        if (!nextTag.Contains('@'))
            return new StageExit(IsGameOver(nextTag) ? StageExitKind.Bad : StageExitKind.Normal, nextTag);
        List<string> open = [];
        foreach (string way in nextTag.Split('@'))
        {
            if (way.Split('#') is [var tag, var condition, ..] && holds(condition))
                open.Add(tag);
        }
        if (open.Find(tag => IsStage(tag) && IsGameOver(tag)) is { } bad)
            return new StageExit(StageExitKind.Bad, bad);
        if (open.FindLast(tag => !IsStage(tag)) is { } block)
            return new StageExit(StageExitKind.Block, block);
        return new StageExit(StageExitKind.Normal, open.LastOrDefault(nextTag));
    }

    private static bool IsStage(string tag) => tag.StartsWith(Stage, StringComparison.Ordinal);
}
