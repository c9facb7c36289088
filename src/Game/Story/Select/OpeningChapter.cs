using Game.Framework;

namespace Game.Story;

/// <summary>The order in which a new player reads the first chapter, without seeing the chart.</summary>
public static class OpeningChapter
{
    public const string First = "1_1";
    public const string Last = "1_6";

    /// <summary>The stage that comes now; null when the chapter is over.</summary>
    /// <param name="focus">The stage that was ended or left last.</param>
    public static string? Next(string focus, Func<string, StoryNormalStage_Json?> recordOf)
    {
        if (recordOf(First)?.Release != StageReleaseLevel.Cleared || recordOf(focus) is not { } record)
            return First;
        if (record.Release != StageReleaseLevel.Cleared)
            return focus;
        if (focus == Last)
            return null;
        // The way that was taken is saved a moment after the stage; whoever closed the game in between goes the first one
        return (record.NextStages.Find(next => next.Flag) ?? record.NextStages.FirstOrDefault())?.NextStageNo;
    }

    /// <summary>Who goes wherever he likes, as writers and plays do, has the first lessons behind him.</summary>
    public static void Skip()
    {
        if (PPManager.GetInt(PPKey.int_Tutorial_StorySelect) < Tutorial_StorySelect.AfterChapter1)
            PPManager.SetInt(PPKey.int_Tutorial_StorySelect, Tutorial_StorySelect.Over);
        if (!PPManager.HasKey(PPKey.int_Tutorial_TapGame))
            PPManager.SetInt(PPKey.int_Tutorial_TapGame, Tutorial_StorySelect.Over);
    }
}
