using System.Numerics;

namespace Engine;

/// <summary>
/// Takes taps on its node's rectangle without being seen. Of several that lie on each other, the one whose node has the least
/// <see cref="Node.Depth"/> gets them.
/// </summary>
public sealed class TapArea : WorldGraphic
{
    public TapArea() => CatchesTaps = true;

    /// <summary>Says whether a point, in the units of <see cref="Node.WorldPosition"/>, belongs to it. The rectangle does not count then.</summary>
    public Func<Vector2, bool>? Shape { get; set; }

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }

    protected internal override bool Covers(Vector2 point) => Shape?.Invoke(point) ?? base.Covers(point);
}
