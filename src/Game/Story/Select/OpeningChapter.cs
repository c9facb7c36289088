using Game.Framework;

namespace Game.Story;

/// <summary>The order in which a new player reads the first chapter, without seeing the chart.</summary>
public static class OpeningChapter
{
    public const string First = "1_1";
    public const string Last = "1_6";

    /// <summary>Returns the next stage; null when the chapter is over.</summary>
    /// <param name="focus">The last stage that was finished or left.</param>
    public static string? Next(string focus, Func<string, StoryNormalStage_Json?> recordOf)
    {
        if (recordOf(First)?.Release != StageReleaseLevel.Cleared || recordOf(focus) is not { } record)
            return First;
        if (record.Release != StageReleaseLevel.Cleared)
            return focus;
        if (focus == Last)
            return null;
        // The way that was taken is saved a moment after the stage. If the game was closed in between, take the first way
        return (record.NextStages.Find(next => next.Flag) ?? record.NextStages.FirstOrDefault())?.NextStageNo;
    }

    /// <summary>Skips the first lessons, for writers and plays, which go wherever they like.</summary>
    public static void Skip()
    {
        if (PPManager.GetInt(PPKey.int_Tutorial_StorySelect) < Tutorial_StorySelect.AfterChapter1)
            PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.Over);
        if (!PPManager.HasKey(PPKey.int_Tutorial_TapGame))
            PPManager.SetInt(PPKey.int_Tutorial_TapGame, Tutorial_StorySelect.Over);
    }
}
