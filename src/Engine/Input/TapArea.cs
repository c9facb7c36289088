namespace Engine;

/// <summary>
/// Takes taps on its node's rectangle without being seen. Of several in the world that lie under one finger, the one whose node has the
/// smaller <see cref="Node.Depth"/> wins.
/// </summary>
public sealed class TapArea : Graphic
{
    public TapArea() => CatchesTaps = true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
