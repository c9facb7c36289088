using System.Numerics;

namespace Engine;

/// <summary>An invisible rectangle that catches taps. Of several that overlap, the one whose node has the least <see cref="Node.Depth"/> gets them.</summary>
public sealed class TapArea : WorldGraphic
{
    public TapArea() => CatchesTaps = true;

    /// <summary>Replaces the rectangle: tells whether a point, in the units of <see cref="Node.WorldPosition"/>, belongs to it.</summary>
    public Func<Vector2, bool>? Shape { get; set; }

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }

    protected internal override bool Covers(Vector2 point) => Shape?.Invoke(point) ?? base.Covers(point);
}
