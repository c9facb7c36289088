using System.Numerics;
using Game.App;

namespace Game.Gacha;

/// <summary>A white copy of a lettering that keeps growing and fading over it.</summary>
public sealed class WhiteTextEffect : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Graphic? imgWhiteText;
    public Vector2 v3TextScaleMax = new(1.6f, 1.3f);
    public float fAnimTime = 0.8f;
    public float fSpanInterval = 1f;

    private Tween? _loop;

    protected override void OnStart()
    {
        imgWhiteText ??= Get<Graphic>()!;
        _loop = new Sequence(Node)
            .Append(Node.ScaleTo(v3TextScaleMax, fAnimTime, Ease.Linear))
            .Join(imgWhiteText.FadeTo(0f, fAnimTime, Ease.Linear))
            .Interval(fSpanInterval)
            .Loops(Tween.Forever);
    }

    protected override void OnEnabled() => _loop?.Restart();
}
