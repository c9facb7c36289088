using System.Numerics;

namespace Game.Ui;

/// <summary>In the widest layout it is where content has put it; a <see cref="FlexibleUIController"/> moves it towards its place in the narrowest.</summary>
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
