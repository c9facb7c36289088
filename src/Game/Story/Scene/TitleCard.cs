using System.Collections;
using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The base of the cards at the start and the end of a chapter: lettering over a picture, a tap, and a transition through black.</summary>
public abstract class TitleCard : StoryCard
{
    private const string Letterings = "story_chapter";

    // Set by the template
    public Image spBG = null!;
    public Image spTitle = null!;
    public Button btnStart = null!;

    private static readonly string[] Chapters = ["", "neko", "gambler", "osoto", "couple", "konomi", "osoto", "atori", "neko", "hisane"];
    private static readonly string[] Specials = ["", "manager", "menou", "neko", "ruri", "atori", "kiriko", "osoto", "nekoatori", "ruri", "atori"];

    /// <summary>Sets whether the card reacts to taps.</summary>
    public void tapActive(bool isActive)
    {
        goTapBtn.Active = isActive;
        btnStart.Interactable = isActive;
    }

    protected void SetTitle(int number, bool isSpecial)
    {
        string kind = isSpecial ? "story_special" : Letterings;
        spTitle.Sprite = Picture($"{kind}{number.ToString("00", CultureInfo.InvariantCulture)}_start_txt_jp");
        string[] names = isSpecial ? Specials : Chapters;
        string name = isSpecial && number == 99 ? "99" : names.ElementAtOrDefault(number) ?? "";
        spBG.Sprite = Picture($"story_chapter_bg_{name}");
    }

    protected void Open(string sound)
    {
        BeginVignette();
        tapActive(false);
        Tween.Call(Node, 0.5f, () => AudioExtentions.Play(sound)).Unscaled();
    }

    private static Sprite Picture(string name) => Assets.Sprite($"chapter/{name}");
}

/// <summary>The card before the first stage of a chapter.</summary>
public sealed class chapter_start : TitleCard
{
    private const float IntroSeconds = 2.3f;

    /// <summary>Called when the card has faded in.</summary>
    public Action? OnFadeOut;

    /// <summary>Called after the tap, when the screen is black again.</summary>
    public Action? OnFadeIn;

    public void changeChapterTitleBg(int number, bool isSpecial)
    {
        SetTitle(number, isSpecial);
        Node.Part("Remark").Active = number == SM_StoryGame.ExtraChapter && !isSpecial;
    }

    [FromContent]
    public void Btn_startChapter()
    {
        if (!goTapBtn.Active)
            return;
        tapActive(false);
        AudioExtentions.Play("ui/stagestarttap");
        AudioManager.AudioManagerInstance?.StopSE("ui/stagestart", ClosingSeconds);
        fadeInOut(false, ClosingSeconds, () =>
        {
            EndVignette();
            OnFadeIn?.Invoke();
        });
    }

    protected override void OnStart()
    {
        Open("ui/stagestart");
        fadeInOut(true, ClosingSeconds, () =>
        {
            tapActive(true);
            OnFadeOut?.Invoke();
        });
        spTitle.Alpha = 0f;
        spTitle.Node.Scale = new Vector2(1.2f);
        Tween.Call(Node, 1.5f, title_AnimStart).Unscaled();
    }

    private void title_AnimStart()
    {
        spTitle.FadeTo(1f, IntroSeconds, Ease.InOutCubic);
        spTitle.Node.ScaleTo(Vector2.One, IntroSeconds, Ease.InOutCubic);
    }
}

/// <summary>The card after the last stage of a chapter.</summary>
public sealed class chapter_clear : TitleCard
{
    public Action? OnScreenClicked;

    /// <summary>True if the player has already been asked for a review.</summary>
    private bool bReviewClick;

    public void changeChapterTitleBg(int number, bool isSpecial) => SetTitle(number, isSpecial);

    [FromContent]
    public void Btn_ChapterClear()
    {
        if (!goTapBtn.Active)
            return;
        tapActive(false);
        AudioExtentions.Play("ui/start");
        AudioManager.AudioManagerInstance?.StopSE("ui/stageclear", ClosingSeconds);
        if (!bReviewClick && ReviewPopup_Mng.IsWantedAfter(GlobalGameSetting.Current_Stage))
        {
            bReviewClick = true;
            Run(AskForReview());
            return;
        }
        IDisposable taps = Taps.Block(this);            // anything opened now would close with the scene
        fadeInOut(false, ClosingSeconds, () =>
        {
            taps.Dispose();
            EndVignette();
            OnScreenClicked?.Invoke();
        });
    }

    protected override void OnStart()
    {
        Open("ui/stageclear");
        fadeInOut(true, ClosingSeconds, () => tapActive(true));
    }

    /// <summary>A player who writes a review comes back to the card; otherwise the stage chart opens.</summary>
    private IEnumerator AskForReview()
    {
        yield return ReviewPopup_Mng.Ask();
        if (ReviewPopup_Mng.IsWantedAfter(GlobalGameSetting.Current_Stage))
            SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect);
        else
            tapActive(true);
    }
}
