using System.Numerics;

namespace Engine;

/// <summary>A band of light that crosses its node and all below it.</summary>
public sealed class Shine : Component, IDrawScope
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Between 0, before it comes in at the left, and 1, when it has left at the right.</summary>
    public float Place { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Place is <= 0f or >= 1f)
            return;
        Vector4 edges = Node.Rect.Transform(Node.ToWorld).Edges;
        scope.Effect = new Effect(EffectKind.Shine, A: edges, B: new Vector4(Place, Color.R * Color.A, Color.G * Color.A, Color.B * Color.A));
    }
}
