// These members work, but the game itself does not call them.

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
