using System.Numerics;

namespace Game.App;

/// <summary>A rotating, pulsing glow behind a reward, and a ring that expands from it.</summary>
public sealed class Icon_Particle : ExtendedBehaviour<SceneBaseManager>
{
    private const float BurstSeconds = 1.2f;
    private static readonly Vector2 BurstFrom = new(0.3f);

    // Set by the template
    public Image goP1 = null!;
    public Image goP2 = null!;
    public Image goP3 = null!;
    public Image goP4 = null!;
    public Image? goCircle;
    public Curve animeCurveCircle = null!;
    public bool IsCircleEffectOn;
    public float fCircleScale = 1.35f;

    /// <summary>Plays the ring again.</summary>
    [FromContent]
    public void carclePlay()
    {
        if (goCircle is null)
            return;
        goCircle.Node.Scale = BurstFrom;
        goCircle.Alpha = 1f;
        goCircle.Node.ScaleTo(fCircleScale, BurstSeconds).Ease(animeCurveCircle);
        goCircle.FadeTo(0f, BurstSeconds);
    }

    protected override void OnStart()
    {
        goP1.Node.TurnTo(-360f, 16f, Ease.Linear).Loops(Tween.Forever);
        goP2.Node.TurnTo(-360f, 16f, Ease.Linear).Loops(Tween.Forever);
        goP2.FadeTo(0f, 1f, Ease.Linear).Loops(Tween.Forever, LoopKind.BackAndForth);
        goP3.Node.TurnTo(360f, 12f, Ease.Linear).Loops(Tween.Forever);
        goP4.FadeTo(0f, 2f, Ease.OutCubic).Loops(Tween.Forever).Delay(0.5f);
        goP4.Node.ScaleTo(1.5f, 2f, Ease.OutCubic).Loops(Tween.Forever).Delay(0.5f);
        if (IsCircleEffectOn)
            carclePlay();
    }
}
