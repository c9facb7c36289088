using Game.Ui;

namespace Game.Story;

/// <summary>The film of an old story behind a burning cloth: somebody eats people. Then the cloth falls, and it is only dinner.</summary>
public sealed class GA_Still_8_21 : CuedScene
{
    private const float RumbleSeconds = 0.3f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    /// <summary>Long sounds, which have to be stopped when the film ends.</summary>
    private static readonly string[] Rumbles = ["se/gogogo", "se/underworld", "se/magma"];

    // Set by the template
    public Node goPS_a = null!;
    public Node goPS_b = null!;

    private readonly HashSet<string> _played = [];

    protected override string LinesSheet => "StillText_8_21";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["text_off"] = HideLine,
        ["end_a"] = () =>
        {
            Play("8_21_b");
            goPS_a.Active = false;
            goPS_b.Active = true;
        },
        ["end_b"] = () =>
        {
            StopRumbles();
            FinishAfter(RumbleSeconds);
        },
        ["voice/ch8_21_017_osoto_a"] = () => Say("voice/ch8_21_017_osoto_a", "8_21_a"),
        ["voice/ch8_21_017_osoto_b"] = () => Say("voice/ch8_21_017_osoto_b", "8_21_b"),
        ["se/se_gogogo"] = () => PlayAudio("se/gogogo", 0.1f),
        ["se/se_magma"] = () => PlayAudio("se/magma", 0.1f),
        ["se/se_underworld"] = () => PlayAudio("se/underworld", 0.1f),
        ["voice/voice_megane_5001"] = () => PlayAudio("voice/megane_5001", 0.2f),
        ["se/se_kaze"] = () => PlayAudio("se/kaze", 0.6f),
        ["spine_chara/se_cloth2"] = () => PlayAudioOnce("se/cloth2", 0.5f),
        ["voice/voice_megane_5004"] = () => PlayAudioOnce("voice/megane_5004", 0.2f),
        ["se/se_pan"] = () => PlayAudio("se/pan", 0.5f),
        ["se/se_gutya"] = () =>
        {
            goPS_b.Active = false;
            PlayAudio("se/gutya", 0.3f);
        },
    };

    public override void startAnimation()
    {
        CamEfMng.instance?.BloomOn(Main, true, 0f, 3.7f, 0.2f, 1f);
        FadeIn(4f);
        Play("8_21_a");
        goPS_a.Active = true;
    }

    protected override void EndAnimation()
    {
        CamEfMng.instance?.BloomOff(Main, false, 10f, 1f, 1f);
        LeadOn("s3");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        StopRumbles();
        AudioExtentions.Stop("voice/megane_5004", 0f);          // this stops any voice
    }

    private static void StopRumbles()
    {
        foreach (string rumble in Rumbles)
            AudioExtentions.Stop(rumble, RumbleSeconds);
    }

    private void Say(string voice, string line)
    {
        ShowLine(line);
        PlayAudio(voice, 2f);
    }

    private void PlayAudioOnce(string sound, float volume)
    {
        if (_played.Add(sound))
            PlayAudio(sound, volume);
    }
}
