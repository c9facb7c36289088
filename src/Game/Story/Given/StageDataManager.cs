// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public sealed partial class StageDataManager
{
    /// <summary>Beside the true route, of whose end <see cref="Get_ChapterLastStageStatus_True"/> tells, the second chapter has one stage more.</summary>
    public enumStageStatus Get_ChapterLastStageStatus(string chapter) => chapter == "2_0" ? GetStatusOfStage("2_21") : Get_ChapterLastStageStatus_True(chapter);

    /// <summary>The stages of the extra chapter as a new player finds them.</summary>
    public void ResetStageJson_Extra() => Reset(stage => stage.StartsWith(ExtraStages, StringComparison.Ordinal));
}
