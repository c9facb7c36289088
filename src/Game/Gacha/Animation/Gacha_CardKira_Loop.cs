using System.Numerics;
using Game.App;

namespace Game.Gacha;

/// <summary>A glint that keeps sliding over a card.</summary>
public sealed class Gacha_CardKira_Loop : ExtendedBehaviour<SceneBaseManager>
{
    public Vector2 End = new(-275f, 158f);

    private Tween? _loop;

    protected override void OnEnabled() => _loop = new Sequence(Node)
        .Append(Node.MoveTo(End, 0.7f, Ease.Linear))
        .Interval(float.Lerp(2f, 3f, World.Current.Chance.NextSingle()))
        .Loops(Tween.Forever);

    protected override void OnDisabled()
    {
        _loop?.GoTo(0f);
        _loop?.Kill();
    }
}
