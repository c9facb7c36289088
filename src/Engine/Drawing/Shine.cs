using System.Numerics;

namespace Engine;

/// <summary>A band of light that crosses its node and all below it.</summary>
public sealed class Shine : Component, IDrawScope
{
    public Color Color { get; set; } = Color.White;

    /// <summary>From 0 (about to come in at the left) to 1 (gone at the right).</summary>
    public float Place { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Place is <= 0f or >= 1f)
            return;
        Vector4 edges = Node.Rect.Transform(Node.ToWorld).Edges;
        scope.Effect = new Effect(EffectKind.Shine, A: edges, B: new Vector4(Place, Color.R * Color.A, Color.G * Color.A, Color.B * Color.A));
    }
}
