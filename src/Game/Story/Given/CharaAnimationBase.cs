// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Story;

public sealed partial class CharaAnimationBase
{
    public void ChangeLayer(Layer layer, SortingLayer sortingLayer, int order)
    {
        skanime.Node.Layer = layer;
        skanime.SortingLayer = sortingLayer;
        skanime.Order = order;
    }
}
