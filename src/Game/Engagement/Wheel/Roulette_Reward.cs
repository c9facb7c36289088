using Game.App;

namespace Game.Engagement;

/// <summary>A prize in its lamp, with the animation for winning it.</summary>
public sealed class Roulette_Reward : ExtendedBehaviour<SceneBaseManager>
{
    private const float PayAfterSeconds = 0.8f;

    // Set by the template
    public Curve _animationIconScaleCurve = null!;
    public Curve _animationCurveEffect = null!;

    private Roulette_Mng Rm => Node.GetAbove<Roulette_Mng>()!;

    public void fixRewardAnimation()
    {
        Node.ScaleTo(1.03f, 0.4f).Ease(_animationIconScaleCurve);
        Node effect = Node.Part("Effect");
        effect.Active = true;
        effect.ScaleTo(1.7f, 0.43f).Ease(_animationCurveEffect).Delay(0.28f);
        effect.FadeTo(0f, 0.43f).Delay(0.28f);
        Wait(PayAfterSeconds, Rm.RouletteReward_Popup);
    }
}
