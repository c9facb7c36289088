using Game.Ui;

namespace Game.Story;

/// <summary>The film in which the ship walks ashore, on a wave of mud with a frog on top of it.</summary>
public sealed class GA_Still_7_31 : CuedScene
{
    private const float StaySeconds = 2.5f;

    public Particles goPS = null!;                      // set by the template

    protected override string LinesSheet => "StillText_7_31";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["se/se_gogogo_2"] = () => PlayAudio("se/gogogo_2", 0.5f),
        ["se/dosya_4"] = () => PlayAudio("se/dosya_4", 0.7f),
        ["se/se_gutya"] = () =>
        {
            goPS.Node.Active = false;
            PlayAudio("se/gutya", 0.6f);
        },
        ["text_off"] = HideLine,
        ["end"] = () =>
        {
            FadeOutSounds();
            FinishAfter(StaySeconds);
        },
    };

    public override void startAnimation()
    {
        FadeIn(0.4f);
        AudioExtentions.Stop("se/dosya", 1f);
        Play("7_31");
    }

    protected override void EndAnimation()
    {
        FadeOutSounds();
        LeadOn("s4");
    }

    private static void FadeOutSounds()
    {
        foreach (string rumble in (ReadOnlySpan<string>)["se/underworld", "se/gogogo", "se/gogogo_2"])
            AudioExtentions.Stop(rumble, 3f);
        AudioExtentions.Stop("se/kaze", 0f);
    }
}
