using System.Collections;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The end of a shift: a whistle blows, the light shrinks to a point, and opens again on the next screen.</summary>
public sealed class FinishAssistAnim : ExtendedBehaviour
{
    private const float CircleSeconds = 1f;
    private const float TurnSeconds = 16f;

    // Set by the template
    public Node Banner = null!;
    public Node goP1 = null!;
    public Node goBase = null!;
    public Image goText = null!;
    public Particles ps1 = null!;
    public Particles ps2 = null!;
    public Curve animCurvFinishText = null!;
    public Curve animCurvFadeOut = null!;
    public CircleFade GC_CircleFade = null!;
    public float fSpeed = 0.78f;
    public float fFadeInTime = 1f;
    public float fWipeCloseNowTime = 1.5f;

    /// <summary>Called when the screen is dark.</summary>
    public Action? FadeInAction { get; set; }

    /// <summary>Called when everything is visible again.</summary>
    public Action? FadeOpenAction { get; set; }

    public void setAnimation() => Run(Play());

    private IEnumerator Play()
    {
        using var taps = Taps.Block();
        AudioExtentions.Play("ui/timeup");
        goP1.TurnTo(-360f, TurnSeconds, Ease.Linear).Loops(Tween.Forever);
        goText.FadeTo(1f, 0.08f).From(0f);
        goText.Node.ScaleTo(1f, fSpeed).From(System.Numerics.Vector2.Zero).Ease(animCurvFinishText);
        Tween grown = goBase.ScaleTo(1f, fSpeed).From(System.Numerics.Vector2.Zero).Ease(animCurvFinishText);
        Wait(0.65f * fSpeed, () =>
        {
            ps1.Play();
            ps2.Play();
        });
        yield return grown;
        yield return Waits.Seconds(1f);
        Banner.ScaleTo(0.05f, fFadeInTime).Ease(animCurvFadeOut);
        yield return Waits.Seconds(0.04f * fFadeInTime);
        GC_CircleFade.FadeOut(null, CircleSeconds, Ease.OutQuart);
        yield return Waits.Seconds(fWipeCloseNowTime / 2);
        Banner.Destroy();
        FadeInAction?.Invoke();
        yield return Waits.Seconds(fWipeCloseNowTime / 2);
        yield return Waits.For(done => GC_CircleFade.FadeIn(done, CircleSeconds, Ease.InQuart));
        taps.Dispose();
        FadeOpenAction?.Invoke();
        Node.Parent!.Destroy();
    }
}
