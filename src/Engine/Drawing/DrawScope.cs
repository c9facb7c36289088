namespace Engine;

/// <summary>What the nodes around a graphic decide about it. Components that set something for all below them are <see cref="IDrawScope"/>s.</summary>
public struct DrawScope
{
    public Picture Picture;
    public int SortingLayer;
    public int Order;
    public float Alpha;
    public Rect Clip;
    public Effect Effect;
    public bool TakesTaps;

    public static DrawScope Outermost => new() { Alpha = 1f, Clip = Rect.Everything, TakesTaps = true };
}

/// <summary>Changes how all below its node is drawn and touched: a canvas, a group, a mask.</summary>
public interface IDrawScope
{
    void Enter(ref DrawScope scope);
}
