using System.Collections;
using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>The film in which somebody disappears: lights rise, grow larger and larger, and in a flash she is gone.</summary>
public sealed class GA_mayuko_fade : GameSpineAnimationBase
{
    /// <summary>The sizes of the lights, from smallest to largest, and how many seconds after the one before each begins.</summary>
    private static readonly (float After, Vector2 Size)[] Growing =
        [(0.7f, new(0.2f, 0.3f)), (0.55f, new(0.25f, 0.5f)), (0.55f, new(0.4f, 0.8f)), (0.55f, new(0.5f, 1f))];

    // Set by the template
    public Particles psLight = null!;
    public Node goWhiteFlalsh = null!;
    public Node goWhiteFade = null!;
    public Node goMayuko = null!;
    public Puppet skanime = null!;

    [FromContent]
    public void mayukoFadeOut() => Run(FadeOut());

    protected override void OnStart()
    {
        SetPlaceShown(false);
        skanime.Play("11", loops: false);
        skanime.Play("f", track: 1, loops: false);
        mayukoFadeOut();
    }

    protected override void OnDestroyed() => SetPlaceShown(true);

    protected override void EndAnimation() => ShowTalk("s20");

    private IEnumerator FadeOut()
    {
        foreach ((float after, Vector2 size) in Growing)
        {
            yield return Waits.Seconds(after);
            goWhiteFade.Active = true;
            psLight.ParticleSize = size;
        }
        yield return Waits.Seconds(0.75f);
        AudioManager.AudioManagerInstance?.PlaySE("effect_shine", 0.4f);
        yield return Waits.Seconds(2f);
        goWhiteFlalsh.Active = true;
        goWhiteFlalsh.Fade(0f, 1f, 0.12f);
        yield return Waits.Seconds(0.3f);
        goMayuko.FadeTo(0f, 1.8f);
        goWhiteFlalsh.FadeTo(0f, 1.8f);
        psLight.ParticleSize = new Vector2(0f, 0.1f);
        yield return Waits.Seconds(0.1f);
        AudioManager.AudioManagerInstance?.PlaySE("effect_shine2", 0.4f);
        yield return Waits.Seconds(5.9f);
        Finish();
    }
}
