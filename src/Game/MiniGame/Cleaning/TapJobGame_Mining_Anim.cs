using System.Numerics;

namespace Game.MiniGame;

/// <summary>Makes the coin box hop while it is full.</summary>
public sealed class TapJobGame_Mining_Anim : TapJobGameAbstract
{
    private const float HopSeconds = 1f;
    private const float RestSeconds = 1f;
    private const float HopHeight = 20f;

    public Node goTrashBox = null!;                     // set by the template

    private Sequence? _wobble;

    public void TrashBoxAnimation(bool isOn)
    {
        if (isOn == _wobble is not null)
            return;
        if (goTrashBox.Exists())                        // when the scene ends, it is destroyed before its controller
            _wobble?.GoTo(0f);
        _wobble?.Kill();
        _wobble = null;
        if (!isOn)
            return;
        float rest = goTrashBox.LocalPosition.Y;
        _wobble = new Sequence(goTrashBox)
            .Append(goTrashBox.ScaleTo(new Vector2(1.02f, 1.05f), HopSeconds, Ease.OutBounce))
            .Join(goTrashBox.MoveYTo(rest + HopHeight, HopSeconds / 4f, Ease.OutQuad))
            .Insert(HopSeconds / 4f, goTrashBox.MoveYTo(rest, HopSeconds * 3f / 4f, Ease.OutBounce))
            .Interval(RestSeconds);
        _wobble.Loops(Tween.Forever);
    }

    protected override void OnDisabled() => TrashBoxAnimation(false);
}
