using System.Numerics;

namespace Engine;

/// <summary>Clips everything below it to its node's rectangle, which always stays upright.</summary>
public class RectMask : Component, IDrawScope
{
    /// <summary>Widths over which it fades at the left, bottom, right and top edge.</summary>
    public Vector4 SoftEdge { get; set; }

    /// <summary>The visible rectangle, on the screen.</summary>
    protected virtual Rect Area => Node.Rect.Transform(Node.ToWorld);

    void IDrawScope.Enter(ref DrawScope scope)
    {
        Rect local = Node.Rect;
        scope.Clip = scope.Clip.Intersect(Area);
        if (SoftEdge == Vector4.Zero || scope.Clip.IsEmpty)
            return;
        Vector2 scale = scope.Clip.Size / local.Size;       // where another mask cuts this one, its edges become narrower with it
        scope.Effect = new Effect(EffectKind.SoftEdge, A: scope.Clip.Edges, B: SoftEdge * new Vector4(scale, scale.X, scale.Y));
    }
}
