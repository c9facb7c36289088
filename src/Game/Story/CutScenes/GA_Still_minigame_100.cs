using Game.Ui;

namespace Game.Story;

/// <summary>The film for the hundredth rank: a table that has been polished all the time. On the other side somebody is polishing, too.</summary>
public sealed class GA_Still_minigame_100 : CuedScene
{
    private const string Music = "se/minigame100_table";
    private const float GlowSeconds = 1.5f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["minigame100"] = () => PlayAudio(Music, 0.2f),
        ["end"] = () => Wait(2f, () => FadeOutAndFinish(2f)),
    };

    public override void startAnimation()
    {
        FadeIn(3f);
        Play("minigame_100");
        CamEfMng.instance?.BloomOn(Main, true, 0f, 3f, 0.194f, 1f);
        Wait(GlowSeconds, () => CamEfMng.instance?.BloomOff(Main, true, 3f, 0f, GlowSeconds));
    }

    protected override void EndAnimation()
    {
        AudioExtentions.Stop(Music, 0f);
        CamEfMng.instance?.BloomOff(Main, false, 10f, 1f, 1f);
        HandBack();
    }
}
