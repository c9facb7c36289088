using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The film in which the night of the fire is played once more. The player has to show in time what the forty saw first. It cannot be skipped.
/// </summary>
public sealed partial class GA_Still_8_20 : CuedScene
{
    private const int TimeOver = 0;
    private const int Wrong = 1;
    private const int Right = 2;
    private const int Open = 99;
    private const string RightThing = "iteminfo_umbrella_2";
    private const string AnyOther = "slip";
    private const float HoldSeconds = 0.7f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    private static readonly Color Red = new(1f, 0f, 0f, 1f);

    /// <summary>The shadows of wrong items. All others share <see cref="AnyOther"/>, which looks like a piece of bean curd.</summary>
    private static readonly Dictionary<string, string> Shadows = new(StringComparer.Ordinal)
    {
        ["iteminfo_handlamp_1"] = "lamp",
        ["iteminfo_wick_2"] = "wick",
    };

    // Set by the template
    public Puppet skanimeBlood = null!;
    public Image goTimeOverRay = null!;
    public Particles goPS_a = null!;
    public Particles goPS_a_slow = null!;

    private TeijiBattleViewController? _battleController;
    private string _shadow = AnyOther;
    private int _outcome = Open;

    protected override string LinesSheet => "StillText_8_20";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["ef_red"] = () => CamEfMng.instance?.VignetteOn(Main, true, 0f, 0.5f, 0.4f, 0.3f, Color.Black),
        ["buon_start"] = () =>
        {
            CamEfMng.instance?.RedialBlurOn(Main, true, 0f, 1f, 1f);
            PlayAudio("se/buon", 1.2f);
        },
        ["buon_end"] = () =>
        {
            CamEfMng.instance?.RedialBlurOff(Main, true, 1f, 0f, 3f);
            AudioExtentions.Stop("bgm/8_20_b", 0f);
        },
        ["chroma_20_start"] = () =>
        {
            goTimeOverRay.Node.Active = true;
            goTimeOverRay.FadeTo(0.45f, 1f);
        },
        ["chroma_20_end"] = HideRay,
        ["count"] = AskForThing,
        ["minute"] = () => PlayMusic("bgm/8_20_b"),
        ["se_gutya"] = () => PlayAudio("se/gutya", 0.3f),
        ["se/se_dosya3"] = () => PlayAudio("se/dosya3", 0.3f),
        ["umbrella"] = () => PlayAudio("se/umbrella", 2f),
        ["se/ch8_20_013_neko"] = () => PlayAudio("voice/ch8_20_013_neko", 2f),
        ["ps_off"] = () => goPS_a_slow.Node.Active = false,
        ["kore_start"] = () =>
        {
            CamEfMng.instance?.RedialBlurOff(Main, true, 0.2f, 0f, 1f);      // this shadow has to be recognised
            ShowLine("8_20_a");
        },
        ["otite_start"] = () => ShowLine("8_20_b"),
        ["8_20_l"] = () => ShowLine(_shadow == AnyOther ? "8_20_l" : $"8_20_l_{_shadow}"),
        ["text_off"] = HideLine,
        ["flash_red"] = FlashRed,
        ["fade"] = () =>
        {
            goPS_a.FadeTo(0f, 3f);
            FadeOut(3f);
        },
        ["blood"] = () => skanimeBlood.Play("blood", loops: false),
    };

    public override void SetupParent()
    {
    }

    public override void startAnimation()
    {
        FadeIn(4f);
        SnowSlowly(false);
        CamEfMng.instance?.RedialBlurOn(Main, true, 0f, 0.2f, 7f);
        skanimeBlood.Play("empty", loops: false);
        PlayMusic("bgm/8_20_a");
        Play("8_20_a")?.Completed += _ =>
        {
            SnowSlowly(true);
            Play("8_20_b");
        };
    }

    /// <summary>Plays what follows the player's answer: 2 is the right item, 1 a wrong one, 0 none in time. Only the first answer counts.</summary>
    public void chabgeAnimByUserAction(int iActionNo)
    {
        if (_outcome != Open || iActionNo is not (TimeOver or Wrong or Right))
            return;
        _outcome = iActionNo;
        HideRay();
        CamEfMng.instance?.VignetteOff(Main, true, 0.5f, 0f, 1f);
        if (iActionNo == Wrong)
            AudioExtentions.Stop("bgm/8_20_b", 0f);
        if (iActionNo == Right)
        {
            SnowSlowly(false);
            PlayMusic("bgm/8_20_e");
        }
        Play(iActionNo switch { Right => "8_20_e", Wrong => "8_20_d", _ => "8_20_c" })?.Completed += _ =>
        {
            AudioExtentions.Stop("bgm/8_20_a", 0.5f);           // this stops any music
            FinishAfter(3f);
        };
    }

    protected override void EndAnimation()
    {
        if (_outcome == Right)
        {
            ShowTalk($"teijibattle_{RightThing}");
            return;
        }
        if (_SceneManager?.MainController is not { } story)
            return;
        story.SetNextTagOfTag("s1", enumTextNextType.GameOver);
        story.GetCurrentRowData.NextTagType = enumTextNextType.GameOver;        // for a player who repeats the stage, which then begins in another block
        story.EndGame(GameMainController.EndGameType.Normal);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_battleController.Exists())
            _battleController.Node.Destroy();
    }

    internal static int OutcomeOf(string thing) => thing == RightThing ? Right : Wrong;

    private void SnowSlowly(bool isSlow)
    {
        goPS_a.Node.Active = !isSlow;
        goPS_a_slow.Node.Active = isSlow;
    }

    private void HideRay() => goTimeOverRay.FadeTo(0f, 3f).OnDone(() => goTimeOverRay.Node.Active = false);

    private void AskForThing()
    {
        if (_SceneManager is not { } story)
            return;
        Node view = Template.Of("StoryUI/TeijiMenuBattle").Create(story.SceneObject.Panel_UIFront);
        view.Stretch();
        view.LocalPosition = new Vector2(0f, -30f);
        _battleController = view.Get<TeijiBattleViewController>()!;
        _battleController.SetupItemMenu(story.MainController.GetCurrentRowData.Index_FileQuestion);
        _battleController.OnTeizi = thing =>
        {
            AudioExtentions.Play("ui/tsukitsuke");
            _battleController.btn_Selection_click(thing);
            skanime.Show("hold", _shadow = Shadows.GetValueOrDefault(thing, AnyOther));
            Answer(OutcomeOf(thing));
        };
        _battleController.OnTimeOut = () => Answer(TimeOver);
        _battleController.StartTimeCounter();
    }

    /// <summary>Stops the clock at once. The film goes on when the item has been held out and the question no longer covers the picture.</summary>
    private void Answer(int outcome)
    {
        _battleController!.StopTimeCounter();
        CamEfMng.instance?.RedialBlurOff(Main, true, 0.2f, 0f, 3f);
        Node view = _battleController.Node;
        view.GetOrAdd<Group>().Interactable = false;
        view.FadeTo(0f, HoldSeconds, Ease.InCubic).OnDone(() =>
        {
            view.Destroy();
            chabgeAnimByUserAction(outcome);
        });
    }

    private void FlashRed()
    {
        FadeOut(0.5f, Red);
        Tween.Call(Node, 0.5f, () => FadeIn(0.5f, Red)).Unscaled();
        goPS_a_slow.Node.Active = false;
        AudioExtentions.Play("se/syakin", sound => sound?.VolumeItem = 0.35f);
    }
}
