namespace Game.Story;

/// <summary>Takes taps on its whole node without being visible, so that the mouse button can be held anywhere on a cut-scene.</summary>
public sealed class InvisibleGraphic : Graphic
{
    public InvisibleGraphic() => CatchesTaps = true;

    protected override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
