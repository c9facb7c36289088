using System.Numerics;

namespace Engine;

/// <summary>Anything that is drawn: pictures, texts, puppets, particles.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>The alpha of <see cref="Color"/> alone.</summary>
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>Taps stop here, also when it is fully transparent.</summary>
    public bool CatchesTaps { get; set; }

    /// <summary>Adds its quads; called each frame in which it is shown and not fully transparent.</summary>
    protected internal abstract void Draw(DrawList list, in DrawScope scope);

    /// <summary>Whether a point on the screen lies on it.</summary>
    protected internal virtual bool Covers(Vector2 point) =>
        Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && Node.Rect.Contains(Vector2.Transform(point, back));
}
