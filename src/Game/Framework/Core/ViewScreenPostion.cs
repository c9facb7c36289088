using System.Numerics;

namespace Game.Framework;

/// <summary>The visible area, reduced by a margin, in the coordinates of a parent at the centre of the screen.</summary>
public sealed class ViewScreenPostion
{
    public ViewScreenPostion(Node targetParent, Vector2 addPadding = default)
    {
        Vector2 corner = -Screen.Size / 2;
        if (Matrix3x2.Invert(targetParent.ToWorld, out Matrix3x2 back))
            corner = Vector2.Transform(corner, back);
        corner += addPadding;
        X_Min = corner.X;
        X_Max = -corner.X;
        Y_Min = corner.Y;
        Y_Max = -corner.Y;
    }

    public float X_Min { get; set; }

    public float X_Max { get; set; }

    public float Y_Min { get; set; }

    public float Y_Max { get; set; }
}
