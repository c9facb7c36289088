using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows the name of a chapter while its lock breaks.</summary>
public sealed class StorySelect_ChapterText_Animation : ExtendedBehaviour
{
    // Set by the template
    public Text ChapterNumber = null!;
    public Text ChapterTitle_UnLock = null!;
    public Text ChapterTitle_Lock = null!;
    public Image Plate_Lock = null!;

    public void PlayAnimation_ChapterText(Action? onComplete = null)
    {
        float seconds = MyExDOTween.DODuration(1.5f);
        new Sequence(Node)
            .Interval(MyExDOTween.DODuration(1f))
            .Append(ChapterTitle_Lock.FadeTo(0f, seconds))
            .Join(Plate_Lock.FadeTo(0f, seconds))
            .Join(ChapterNumber.ColorTo(ChapterCell.NumberOnWood, seconds))
            .Join(ChapterTitle_UnLock.FadeTo(1f, seconds))
            .OnDone(onComplete);
    }
}
