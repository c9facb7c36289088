using Game.Engagement;
using Game.Framework;

namespace Game.Story;

/// <summary>The first and the last pictures of a stage.</summary>
public sealed partial class SM_StoryGame
{
    /// <summary>The title card of a chapter, while it is shown.</summary>
    public Node? goChapStart { get; private set; }

    public Node? goChapEnd { get; private set; }

    /// <summary>The number of the extra chapter on its cards: it comes after all others.</summary>
    internal static int ExtraChapter => StageDataManager.StorySelect_NormalChapters.Max(chapter => StageId.NumberOf(chapter.StoryNo)) + 1;

    /// <summary>Opens a stage: the first of a chapter with a title card, any other by a fade to black and back.</summary>
    public void CreateGameStartAnimation(string stage, Action inBlack, Action atEnd)
    {
        EventManager.Instance?.GameStartEvent(stage);
        IDisposable block = Taps.Block();
        (int chapter, int number, bool isSpecial) = Read(stage);
        if (!isSpecial && (chapter < 1 || chapter > ExtraChapter || number != 1))
        {
            MainController._ButtonConfig.Active = false;        // it would stand alone on the black; on a title card it can already be used
            SceneObjects.fmAll.FadeWrapBlack(1f, 1f, 0.5f, inBlack, () =>
            {
                atEnd();
                block.Dispose();
            });
            return;
        }
        goChapStart = Template.Of("chapter_start").Create(SceneObject.Panel_UIEffect);
        chapter_start card = goChapStart.Get<chapter_start>()!;
        card.changeChapterTitleBg(isSpecial ? number : chapter, isSpecial);
        card.OnFadeOut = block.Dispose;
        card.OnFadeIn = () =>
        {
            inBlack();
            atEnd();
            goChapStart?.Destroy();
        };
    }

    /// <summary>Shows the card that ends a chapter or a special story. After any other stage it only calls <paramref name="done"/>.</summary>
    public void CreateGameClearAnimation(string stage, string nextStage, Action done)
    {
        (int chapter, int number, bool isSpecial) = Read(stage);
        bool isLast = stage is "shuttle_13" or "8_14" || StageId.Of(nextStage).ChapterNumber == chapter + 1;
        if (!isLast && !isSpecial)
        {
            done();
            return;
        }
        goChapEnd = Template.Of("Chapter_Clear").Create(SceneObject.Panel_UIEffect);
        chapter_clear card = goChapEnd.Get<chapter_clear>()!;
        card.changeChapterTitleBg(isSpecial ? number : chapter, isSpecial);
        card.OnScreenClicked = done;
        card.Wait(Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_ShareReward", done)),
            () => card.Node.Part<ShareBtnController>("Btn_Share").Set_btnStatus(ShareBtnController.ViewMode.ChapterEnd, isSpecial ? "" : $"{chapter}", stage));
        EffectController.FadeUI_OutBlack(0.2f);
    }

    /// <summary>The numbers for the card of a stage's chapter.</summary>
    private static (int Chapter, int Number, bool IsSpecial) Read(string stage)
    {
        var id = StageId.Of(stage);
        return (id.IsExtra ? ExtraChapter : id.ChapterNumber, id.Number, id.IsSpecial);
    }
}
