// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
