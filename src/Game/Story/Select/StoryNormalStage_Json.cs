namespace Game.Story;

public enum enumStageStatus
{
    Lock = 0,
    Unlock = 1,
    Clear = 2,
}

/// <summary>How far a stage is unlocked; saved as a number.</summary>
public static class StageReleaseLevel
{
    public const int Locked = 0;
    public const int NeedsRank = 1;
    public const int LockedWithHint = 2;

    /// <summary>Opening it costs a story key, unless the stage is free.</summary>
    public const int New = 3;

    /// <summary>A key was spent, or the player has left in the middle.</summary>
    public const int Opened = 4;
    public const int Cleared = 5;
}

/// <summary>The saved record of a stage: its level, and the ways to and from it.</summary>
public sealed class StoryNormalStage_Json
{
    private const string Ending = "end";

    private static readonly string[] FreeStages = ["1_1", "1_2", "1_3", "1_4", "1_5", "1_6", "2_1", "2_2", "2_3"];

    public int Release;
    public bool FreeStage;
    public List<FromStage> FromStages = [];
    public List<NextStage> NextStages = [];

    internal enumStageStatus Status => Release switch
    {
        StageReleaseLevel.Cleared => enumStageStatus.Clear,
        StageReleaseLevel.Opened => enumStageStatus.Unlock,
        _ => enumStageStatus.Lock,
    };

    /// <summary>The record of a new player. The ways on are found in the rows of the other stages.</summary>
    internal static StoryNormalStage_Json Create(StoryStatus stage, IEnumerable<StoryStatus> all) => new()
    {
        Release = stage.StoryNo == "1_1" ? StageReleaseLevel.New : StageReleaseLevel.Locked,
        FreeStage = FreeStages.Contains(stage.StoryNo) || stage.StoryType == Ending,
        FromStages = [.. stage.FromStages.Select(from => new FromStage { FromStageNo = from })],
        NextStages = [.. all.Where(next => next.FromStages.Contains(stage.StoryNo)).Select(next => new NextStage { NextStageNo = next.StoryNo })],
    };

    public sealed class FromStage
    {
        public string FromStageNo = "";

        /// <summary>The way from there is drawn as taken.</summary>
        public bool LineColor;
    }

    public sealed class NextStage
    {
        public string NextStageNo = "";

        /// <summary>This way was taken when the stage was finished.</summary>
        public bool Flag;
    }
}
