using System.Numerics;

namespace Game.Ui;

/// <summary>Stands where it is written in the widest layout, and moves with a <see cref="FlexibleUIController"/> to its place in the narrowest.</summary>
public sealed class FlexibleUIObject : Component
{
    // Only the way between both counts
    public Vector2 MinLocalPos;
    public Vector2 MaxLocalPos;

    private float _share = 1f;

    internal void MoveTo(float share)
    {
        Node.AnchoredPosition += (share - _share) * (MaxLocalPos - MinLocalPos);
        _share = share;
    }
}
