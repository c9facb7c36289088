// These members work, but the game itself does not call them.

namespace Game.Story;

public sealed partial class StageDataManager
{
    /// <summary>
    /// The status of a chapter's last stage. Off the true route, whose end is in <see cref="Get_ChapterLastStageStatus_True"/>, the second chapter has one
    /// stage more.
    /// </summary>
    public enumStageStatus Get_ChapterLastStageStatus(string chapter) => chapter == "2_0" ? GetStatusOfStage("2_21") : Get_ChapterLastStageStatus_True(chapter);

    /// <summary>Resets the stages of the extra chapter to those of a new player.</summary>
    public void ResetStageJson_Extra() => Reset(stage => StageId.Of(stage).IsExtra);
}
