using Game.Ui;

namespace Game.Story;

/// <summary>The film that closes its stage: they were given a name, and nobody sees how the last window goes dark.</summary>
public sealed class GA_Still_8_13 : CuedScene
{
    private const float Volume = 0.5f;
    private const string Cart = "se/densyatuka_2";

    protected override string LinesSheet => "StillText_8_13";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["gutya"] = () => PlayAudio("se/gutya", 0.3f),
        ["break"] = () => PlayAudio("se/break", Volume),
        ["break2"] = () => PlayAudio("se/break2", Volume),
        ["densyatuka_2"] = () => PlayAudio(Cart, Volume),
        ["densyatuka_2_fade"] = () => AudioExtentions.Stop(Cart, 1.4f),
        ["text_off"] = HideLine,
        ["end"] = () =>
        {
            FadeOut(1.4f);
            FinishAfter(1.5f);
        },
    };

    public override void startAnimation()
    {
        Play("8_13");
        Wait(0.2f, () => FadeIn(0.5f));
    }

    protected override void EndAnimation() => HandBack();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (string sound in (ReadOnlySpan<string>)["se/gutya", "se/break2", Cart])
            AudioExtentions.Stop(sound, 0f);
    }
}
