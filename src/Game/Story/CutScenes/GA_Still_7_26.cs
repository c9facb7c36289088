using Game.Ui;

namespace Game.Story;

/// <summary>The film in which the drum breaks, somebody calls in place of the bell, and forty people leave their caps behind.</summary>
public sealed class GA_Still_7_26 : CuedScene
{
    private const float Volume = 0.3f;

    public Particles goPS = null!;                      // set by the template

    protected override string LinesSheet => "StillText_7_26";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["gogogo_end"] = () => AudioExtentions.Stop("se/gogoloop", 0.5f),
        ["dokidoki"] = () => PlayAudio("se/dokidoki", Volume),
        ["dokidoki_end"] = () => AudioExtentions.Stop("se/dokidoki", 0.2f),
        ["gutya"] = () => PlayAudio("se/gutya", Volume),
        ["kyougen"] = () => PlayAudio("se/kyougen", Volume),
        ["wareta"] = () => ShowLine("7_26_a", hasBase: false),
        ["huto"] = () => ShowLine("7_26_b", hasBase: false),
        ["!!!"] = () => ShowTitle("7_26_c"),
        ["text_off"] = HideLine,
        ["ef_start"] = () => goPS.Node.Active = true,
        ["ef_end"] = () => goPS.Node.Active = false,
        ["fade"] = () => FadeOutAndFinish(1f),
    };

    public override void startAnimation()
    {
        FadeIn(3f);
        Play("7_26_a")?.Completed += _ => Play("7_26_b")?.Completed += _ => Play("7_26_c");
    }

    protected override void EndAnimation()
    {
        goPS.Node.Active = false;
        LeadOn("s2");
    }
}
