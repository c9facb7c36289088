using System.Collections;
using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The film with which the game begins: a drum falls down some stairs in the dark. A spark shows an eye, the next one forty chairs. The third one slips, and
/// 小滿 falls back through seventy minutes.
/// </summary>
public sealed class GA_Still_1_1 : CuedScene
{
    private const string Music = "bgm/kowai";
    private const float StaySeconds = 4.2f;

    public Node goSpine = null!;                        // set by the template

    protected override string LinesSheet => "StillText_1_1";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["end_a"] = () => Play("1_1_b"),
        ["end_b"] = () => Play("1_1_c"),
        ["end_c"] = FallBack,
        ["bgm/bgm_kowai"] = () => PlayAudio(Music, 0.1f),
        ["bgm_fade"] = () => AudioExtentions.Stop(Music, 2f),
        ["se/se_cloth1"] = () => PlayAudio("spine_chara/cloth1"),
        ["se/se_cloth2"] = () =>
        {
            PlayAudio("spine_chara/cloth2");
            PlayAudio("spine_chara/cloth3");
        },
        ["voice/ch1_01_001_neko"] = () => Say("voice/ch1_01_001_neko", "1_1_a"),
        ["voice/ch1_01_002_neko"] = () => Say("voice/ch1_01_002_neko", "1_1_b"),
        ["voice/ch1_01_003_neko"] = () =>
        {
            PlayAudio("voice/ch1_01_003_neko", 2f);
            ShowTitle("1_1_c");
        },
        ["text_off"] = HideLine,
    };

    public override void startAnimation()
    {
        FadeIn(4f);
        Play("1_1_a");
    }

    protected override void EndAnimation()
    {
        AudioExtentions.Stop("voice/ch1_01_001_neko", 0f);      // this stops any voice
        AudioExtentions.Stop(Music, 0f);
        HideLine();
        _SceneManager?.EffectController.setDispEffect("fadeokiru", null);
        LeadOn("s2");
    }

    private void Say(string voice, string line)
    {
        PlayAudio(voice, 2f);
        ShowLine(line);
    }

    private void FallBack()
    {
        Play("1_1_d")?.Completed += _ => FinishAfter(StaySeconds);
        CamEfMng.instance?.BlurOnOff_Mobile(CamEfMng.enumTgLay.Main, 0f, 1f, 0.5f);
        Run(Shake());
    }

    private IEnumerator Shake()
    {
        yield return goSpine.ShakePosition(new Vector2(25f), 1f, vibrato: 12);
        yield return Waits.Seconds(1.3f);
        goSpine.ShakePosition(new Vector2(20f), 0.6f, vibrato: 12);
    }
}
