// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Story;

public sealed partial class SM_StorySelect
{
    /// <summary>The stages of each chapter; those of the extra one come after all numbered ones.</summary>
    public static List<List<StoryStatus>> DivideStoryStatusList =>
        [.. StageDataManager.StorySelect_NormalChapters.Select(chapter => chapter.StoryNo).OrderBy(chapter => StageId.NumberOf(chapter) == 0).Select(StagesOf)];

    public Node? returnMissionClear() => goMissionClear;

    /// <summary>Opens the chapter that this stage has unlocked, without an animation. The chart also does so each time it opens.</summary>
    public void ExceptionalChapterReleaseFlag(string stage)
    {
        if (!Progress.IsChapterOver(stage))
            return;
        Progress.GiveEarned();
        Progress.NewChapters.Clear();
        DO_UpdateData();
    }

    /// <summary>The first visit: draws the way through the first chapter, and opens the second one.</summary>
    public IEnumerator StartTutorial(string stage)
    {
        ChapterOne_Clear();
        Progress.GiveEarned();
        if (stage == OpeningChapter.Last)
            yield return NextChapterOpen();
    }
}

public sealed partial class CSVRead_StorySelect
{
    public void CSVRead_StorySelect_tapoff() => CSVRead();
}
