using System.Globalization;
using Game.Engagement;
using Game.Framework;

namespace Game.Story;

/// <summary>The first and the last pictures of a stage.</summary>
public sealed partial class SM_StoryGame
{
    /// <summary>The number of the extra chapter on its cards.</summary>
    internal const int ExtraChapter = 9;

    private const string SpecialStory = "SS";

    /// <summary>The title card of a chapter, while it is shown.</summary>
    public Node? goChapStart { get; private set; }

    public Node? goChapEnd { get; private set; }

    /// <summary>Opens a stage: the first of a chapter with a title card, any other by fading in from black.</summary>
    public void CreateGameStartAnimation(string stage, Action inBlack, Action atEnd)
    {
        EventManager.Instance?.GameStartEvent(stage);
        IDisposable block = Taps.Block();
        bool isSpecialStory = stage.StartsWith(SpecialStory, StringComparison.OrdinalIgnoreCase);
        (int chapter, int number, bool isSpecial) = Read(isSpecialStory ? stage.ToUpperInvariant() : stage.ToLowerInvariant());
        if (!isSpecial && (chapter is < 1 or > ExtraChapter || number != 1))
        {
            SceneObjects.fmAll.FadeWrapBlack(0f, 0.1f, 0.1f, inBlack, () =>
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
        int nextChapter = stage switch
        {
            "shuttle_13" => ExtraChapter + 1,
            "8_14" => ExtraChapter,
            _ => Number(nextStage.Split('_')[0]),
        };
        if (nextChapter != chapter + 1 && !isSpecial)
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
        TapEnable();
    }

    /// <summary>"1_2" is chapter 1, stage 2; "SS3" the third special story; "shuttle_…" the extra chapter.</summary>
    private static (int Chapter, int Number, bool IsSpecial) Read(string stage)
    {
        if (stage.StartsWith(SpecialStory, StringComparison.Ordinal))
            return (0, Number(stage[SpecialStory.Length..]), true);
        string[] parts = stage.Split('_');
        return (parts[0] == "shuttle" ? ExtraChapter : Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0, false);
    }

    private static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
