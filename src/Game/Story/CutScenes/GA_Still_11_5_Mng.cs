using Game.Ui;

namespace Game.Story;

/// <summary>The film in which he throws his last coin away, and the river does not want it.</summary>
public sealed class GA_Still_11_5_Mng : CuedScene
{
    private const float SoundAfter = 0.5f;
    private const float LookSeconds = 1.5f;

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["nageru"] = () => Wait(SoundAfter, () =>
        {
            AudioManager.AudioManagerInstance?.PlaySE("nageru", 0.4f);
            Wait(LookSeconds, () => FadeOutAndFinish(1f));
        }),
    };

    public override void startAnimation()
    {
        skanime.TimeScale = 0.7f;
        FadeIn(0.5f);
        Play("still_11_5");
    }

    protected override void EndAnimation() => LeadOn("s12");
}
