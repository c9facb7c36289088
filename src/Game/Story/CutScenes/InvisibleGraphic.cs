namespace Game.Story;

/// <summary>Takes taps on all of its node without being seen, so that a finger can be held anywhere on a cut-scene.</summary>
public sealed class InvisibleGraphic : Graphic
{
    public InvisibleGraphic() => CatchesTaps = true;

    protected override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
