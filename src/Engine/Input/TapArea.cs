namespace Engine;

/// <summary>
/// Takes taps on its node's rectangle without being seen. Of several that lie on each other, the one whose node has the least
/// <see cref="Node.Depth"/> gets them.
/// </summary>
public sealed class TapArea : WorldGraphic
{
    public TapArea() => CatchesTaps = true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
