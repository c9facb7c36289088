// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Collections;

namespace Game.Story;

public sealed partial class SM_StorySelect
{
    public Node? returnMissionClear() => goMissionClear;

    /// <summary>Opens what this stage has earned, and does not show how. Whenever the chart begins it is open already.</summary>
    public void ExceptionalChapterReleaseFlag(string stage)
    {
        if (!Progress.IsChapterOver(stage))
            return;
        Progress.GiveEarned();
        Progress.NewChapters.Clear();
        DO_UpdateData();
    }

    /// <summary>The first visit: the way through the first chapter is drawn, and the second one opens.</summary>
    public IEnumerator StartTutorial(string stage)
    {
        ChapterOne_Clear();
        Progress.GiveEarned();
        if (stage == OpeningChapter.Last)
            yield return NextChapterOpen();
    }
}
