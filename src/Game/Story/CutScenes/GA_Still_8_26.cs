using System.Collections;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The film of the morning after. He has forgotten his umbrella, and she has the length of the ice to think of a sentence, since today she speaks first. Four
/// pictures, one after another: a hand, a dot on the ice, she from the side, the sun.
/// </summary>
public sealed class GA_Still_8_26 : CuedScene
{
    private const string Music = "bgm/8_26_wind";
    private const string Steps = "se/8_26_walk";
    private const string Nothing = "empty";
    private const float EndSeconds = 3f;
    private const float Step = 10f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    // Set by the template
    public Puppet skaYuran_distant = null!;
    public Puppet skaYuran_side = null!;
    public Puppet skaBg_olvan = null!;
    public Node goPS = null!;

    private Tween? _gait;

    protected override string LinesSheet => "StillText_endroll";

    protected override bool LinesHaveBase => false;

    protected override Puppet[] Puppets => [skanime, skaYuran_distant, skaYuran_side, skaBg_olvan];

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["cloth2"] = () => PlayAudio("se/cloth2", 0.04f),
        ["yuran_hand_end"] = () => Change(skanime, skaYuran_distant, "yuran_distant"),
        ["8_26_walk"] = () => AudioExtentions.Loop(Steps, this, steps => AudioExtentions.SetVolume(steps, 0.4f)),
        ["yuran_distant_end"] = () =>
        {
            Change(skaYuran_distant, skaYuran_side, "yuran_side_camera");
            _gait = skaYuran_side.Node.MoveYTo(skaYuran_side.Node.AnchoredPosition.Y + Step, 1f, Ease.InOutCubic).Loops(Tween.Forever, LoopKind.BackAndForth);
        },
        ["coming_of_terror"] = () => PlayAudio("se/coming_of_terror"),
        ["don3"] = () => PlayAudio("se/don3", 0.24f),
        ["yuran_side_end"] = () =>
        {
            AudioExtentions.Stop(Steps, 0f);
            _gait?.Kill();
            HideLine();
            Change(skaYuran_side, skaBg_olvan, "bg_olvan")?.Completed += _ => Close();
            goPS.Active = true;
        },
        ["effect_start"] = () => CamEfMng.instance?.BloomOn(Main, true, 0f, 3f, 0.2f, 1f),
        ["yuran_lines_end"] = HideLine,
    };

    public override void startAnimation()
    {
        foreach (Puppet later in Puppets[1..])
            Play(later, Nothing);
        FadeIn(4f);
        PlayAudio(Music);
        Play("yuran_hand");
        Run(WakeUp());
    }

    protected override void EndAnimation()
    {
        goPS.Active = false;
        AudioExtentions.Stop(Music, 0f);
        CamEfMng.instance?.BloomOff(Main, false, 10f, 1f, 1f);
        HandBack();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CamEfMng.instance?.BloomOff(Main, true, 10f, 1f, 1f);
        CamEfMng.instance?.BlurOff(Main, true, 10f, 1f, 1f);
    }

    /// <summary>Blurs the picture, as when one wakes up, and once more when the cold air comes.</summary>
    private static IEnumerator WakeUp()
    {
        CamEfMng.instance?.BlurOn(Main, false, 1f, 150f, 0f);
        yield return Waits.Seconds(3f);
        CamEfMng.instance?.BlurOff(Main, true, 150f, 1f, 2f);
        yield return Waits.Seconds(5f);
        CamEfMng.instance?.BlurOn(Main, true, 1f, 80f, 1.5f);
        yield return Waits.Seconds(1f);
        CamEfMng.instance?.BlurOff(Main, true, 80f, 1f, 3f);
    }

    private PuppetEntry? Change(Puppet from, Puppet to, string clip)
    {
        Play(from, Nothing);
        return Play(to, clip);
    }

    private void Close()
    {
        AudioExtentions.Stop(Music, EndSeconds);
        FadeOutAndFinish(EndSeconds);
    }
}
