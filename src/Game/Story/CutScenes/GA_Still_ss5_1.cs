using Game.Ui;

namespace Game.Story;

/// <summary>The film of the hottest night: a dragon flies over the sheets, and somebody without a scarf runs after it.</summary>
public sealed class GA_Still_ss5_1 : CuedScene
{
    private const float FadeSeconds = 2f;
    private const float SoundFadeSeconds = 0.5f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    protected override string LinesSheet => "StillText_ss_5_1";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["atori_5027"] = () => Say("atori_5027"),
        ["neko_5009"] = () => Say("neko_5009"),
        ["text_end"] = HideLine,
        ["title_01"] = () =>
        {
            StopNight();
            PlayAudio("bgm/title");
        },
        ["end"] = () => FadeOutAndFinish(FadeSeconds),
    };

    public override void startAnimation()
    {
        CamEfMng.instance?.BloomOn(Main, false, 0f, 1.13f, 0.7f, 1f);
        FadeIn(3f);
        Play("5_1_2");
        PlayAudio("se/magma", 0.1f);
        PlayAudio("se/wind", 0.01f);
    }

    protected override void EndAnimation()
    {
        StopNight();                                            // a player who skips it has not reached its end
        AudioExtentions.Stop("voice/neko_5009", 0f);            // this stops any voice
        CamEfMng.instance?.BloomOff(Main, false, 10f, 1f, 1f);
        LeadOn("s2");
    }

    private static void StopNight()
    {
        AudioExtentions.Stop("se/magma", SoundFadeSeconds);
        AudioExtentions.Stop("se/wind", SoundFadeSeconds);
    }

    private void Say(string line)
    {
        ShowLine(line, hasBase: false);
        PlayAudio($"voice/{line}", 2f);
    }
}
