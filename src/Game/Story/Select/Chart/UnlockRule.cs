namespace Game.Story;

/// <summary>
/// The level of a stage when the chart is shown. A stage is unlocked if a way to it was taken. The first of a chapter needs none: it is unlocked with the
/// chapter.
/// </summary>
public static class UnlockRule
{
    /// <param name="froms">The records of the stages that lead here; empty for the first of a chapter.</param>
    public static int LevelOf(StoryStatus stage, StoryNormalStage_Json record, IReadOnlyCollection<StoryNormalStage_Json> froms)
    {
        if (record.Release >= StageReleaseLevel.New)
            return record.Release;
        if (stage.MissionLv != "")
            return StageReleaseLevel.NeedsRank;
        if (froms.Count > 0 && froms.All(from => from.Release != StageReleaseLevel.Cleared))
            return StageReleaseLevel.Locked;
        if (froms.Any(from => from.NextStages.Exists(next => next.Flag && next.NextStageNo == stage.StoryNo)))
            return StageReleaseLevel.New;
        return stage.StoryHint == "" ? StageReleaseLevel.Locked : StageReleaseLevel.LockedWithHint;
    }
}
