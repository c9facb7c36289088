using System.Numerics;

namespace Game.Ui;

/// <summary>Stands where it is written in the widest layout, and moves with a <see cref="FlexibleUIController"/> to its place in the narrowest.</summary>
public sealed class FlexibleUIObject : Component
{
    // Only the way between both counts
    public Vector2 MinLocalPos;
    public Vector2 MaxLocalPos;

    private Vector2? _widest;

    internal void MoveTo(float share)
    {
        Vector2 widest = _widest ??= Node.LocalPosition;
        Node.LocalPosition = widest - (1f - share) * (MaxLocalPos - MinLocalPos);
    }
}
