using System.Numerics;

namespace Engine;

/// <summary>Anything that is drawn: pictures, texts, puppets, particles.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>The alpha of <see cref="Color"/> alone.</summary>
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>From 0 (its own colours) to 1 (only greys).</summary>
    public float Grey { get; set; }

    /// <summary>From 0 (its own colours) to 1 (a white silhouette).</summary>
    public float White { get; set; }

    /// <summary>Taps stop here, also when it is fully transparent.</summary>
    public bool CatchesTaps { get; set; }

    /// <summary>
    /// The bounding box of its pixels, relative to the node's pivot. It is not drawn when that is outside the screen or its clip; by default it is always
    /// drawn.
    /// </summary>
    protected internal virtual Rect Bounds => Rect.Everything;

    /// <summary>Has workers decode the pictures that it will draw. Returns true once all are ready.</summary>
    internal virtual bool Prepare() => true;

    /// <summary>
    /// Adds its quads; called in each frame in which it is visible. It fills the position, texture coordinates and colour of every corner. Clip, tone and
    /// camera are applied afterwards; only the scope's alpha has to go into the colours.
    /// </summary>
    protected internal abstract void Draw(DrawList list, in DrawScope scope);

    /// <summary>Whether a point lies on it, in the units of <see cref="Node.WorldPosition"/>.</summary>
    protected internal virtual bool Covers(Vector2 point) =>
        Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && Node.Rect.Contains(Vector2.Transform(point, back));
}
