using System.Numerics;

namespace Game.Ui;

/// <summary>
/// An element whose position depends on the screen's width: in the widest layout it stands where content has put it, and a <see cref="FlexibleUIController"/>
/// moves it towards its position in the narrowest.
/// </summary>
public sealed class FlexibleUIObject : Component
{
    // Only the difference between the two is used
    public Vector2 MinLocalPos;
    public Vector2 MaxLocalPos;

    private float _share = 1f;

    internal void MoveTo(float share)
    {
        Node.AnchoredPosition += (share - _share) * (MaxLocalPos - MinLocalPos);
        _share = share;
    }
}
