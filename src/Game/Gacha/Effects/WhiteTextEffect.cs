using System.Numerics;
using Game.App;

namespace Game.Gacha;

/// <summary>A white copy of a lettering that grows and vanishes over it, again and again.</summary>
public sealed class WhiteTextEffect : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Image? imgWhiteText;
    public Vector2 v3TextScaleMax = new(1.6f, 1.3f);
    public float fAnimTime = 0.8f;
    public float fSpanInterval = 1f;

    private Tween? seqTextFadeLoop;

    protected override void OnStart()
    {
        imgWhiteText ??= Get<Image>()!;
        seqTextFadeLoop = new Sequence(Node)
            .Append(Node.ScaleTo(v3TextScaleMax, fAnimTime, Ease.Linear))
            .Join(imgWhiteText.FadeTo(0f, fAnimTime, Ease.Linear))
            .Interval(fSpanInterval)
            .Loops(Tween.Forever);
    }

    protected override void OnEnabled() => seqTextFadeLoop?.Restart();
}
