namespace Game.Story;

/// <summary>The film of the other ending: her shadow still sews, and no wheel keeps time. Then we see who pulls the cord.</summary>
public sealed class GA_Still_8_14 : CuedScene
{
    protected override string LinesSheet => "StillText_8_14";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal) { ["text_off"] = HideLine };

    public override void startAnimation()
    {
        FadeIn(1f);
        Play("8_14")?.Completed += _ => FadeOutAndFinish(1.5f);
    }

    protected override void EndAnimation() => LeadOn("s2");
}
