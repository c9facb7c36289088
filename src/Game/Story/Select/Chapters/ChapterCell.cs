using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>A chapter on the strip, with a lock while it is closed.</summary>
public sealed class ChapterCell : StorySelectBase
{
    internal static readonly Color NumberOnWood = new(0x6B / 255f, 0x3A / 255f, 0x30 / 255f);
    private static readonly Color NumberOnLacquer = new(0xC9 / 255f, 0xA0 / 255f, 0x7A / 255f);

    // Set by the template
    public Ui.Clip animator = null!;
    public UIButton Image_button = null!;
    public Text ChapterNumber = null!;
    public Text ChapterTitle_UnLock = null!;
    public Text ChapterTitle_Lock = null!;
    public Image Plate_Lock = null!;
    public Image Image_Lock = null!;

    private float _position;

    public StoryChapterTitle thisStorySelect_ChapterTitle { get; private set; } = null!;

    public void UpdateContent(StoryChapterTitle chapter, bool isChosen)
    {
        Node.Name = chapter.StoryNo;
        thisStorySelect_ChapterTitle = chapter;
        ChapterNumber.Value = chapter.Chapter;
        ChapterTitle_UnLock.Value = chapter.Title;
        ChapterTitle_Lock.Value = GlobalText.stNotOpenTextA;
        bool isOpen = chapter.StoryNo == StageId.SpecialStories || Progress.IsOpenOnChart(chapter.StoryNo);
        Image_Lock.Sprite = SM_StorySelect.CommonAtlasOf("common_lock_02");
        Image_Lock.Alpha = ChapterTitle_Lock.Alpha = Plate_Lock.Alpha = isOpen ? 0f : 1f;
        ChapterNumber.Color = isOpen ? NumberOnWood : NumberOnLacquer;
        ChapterTitle_UnLock.Alpha = isOpen ? 1f : 0f;
        Image_button.Interactable = isOpen != isChosen;         // one can go to an open chapter, and ask the locked one in the middle
        Image_button.SetListener(isOpen ? () => SM_StorySelect.GoToChapter(chapter) : ShowClosedNotice);
        if (isChosen)
            SM_StorySelect.SelectChapterTitle(chapter.StoryNo);
    }

    /// <param name="position">From 0 at the strip's start to 1 at its end.</param>
    public void UpdatePosition(float position)
    {
        _position = position;
        animator.Show(position * animator.Seconds, Node.AnchoredPosition);
    }

    protected override void OnEnabled() => UpdatePosition(_position);

    private void ShowClosedNotice()
    {
        AppScene.instance?.ShowOverflowNotice(SM_StorySelect.Get_UIText("Chapter_Unopened"));
        PlaySound("cancel");
    }
}
