namespace Engine;

/// <summary>A picture with a round hole in its middle; of a disc it leaves a ring.</summary>
public sealed class Ring : Graphic
{
    private const float Softness = 3f;

    public Sprite? Sprite { get; set; }

    /// <summary>As a share of the node's width: at 0 there is no hole, at 0.5 nothing but the corners is left.</summary>
    public float InnerRadius { get; set; }

    protected internal override Rect Bounds => Node.Rect;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        DrawScope own = scope;
        if (InnerRadius > 0f)
            own.Effect = Effect.Hole(Node, Node.Rect.Center, InnerRadius * Node.Rect.Width, Softness);
        list.Add(Sprite, Node.Rect, Node.ToWorld, Color.Premultiplied(scope.Alpha), own);
    }
}
