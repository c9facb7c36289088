using System.Numerics;

namespace Engine;

/// <summary>Covers its node's rectangle with one colour, except for a circle through which the scene is still visible.</summary>
public sealed class CircleWipe : Graphic
{
    /// <summary>From the node's pivot.</summary>
    public Vector2 Middle { get; set; }

    public float Radius { get; set; }

    /// <summary>Width of the soft edge around the circle.</summary>
    public float Softness { get; set; } = 4f;

    protected internal override Rect Bounds => Node.Rect;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        DrawScope own = scope;
        if (Radius > 0f)
            own.Effect = Effect.Hole(Node, Middle, Radius, Softness);
        list.Add(null, Node.Rect, Node.ToWorld, Color.Premultiplied(scope.Alpha), own);
    }
}
