namespace Engine;

/// <summary>What the nodes around a graphic decide about it. Components that set something for all below them are <see cref="IDrawScope"/>s.</summary>
public struct DrawScope
{
    public Picture Picture;
    public SortingLayer SortingLayer;
    public int Order;
    public float Alpha;

    /// <summary>From 0, all colours, to 1, none.</summary>
    public float Grey;

    /// <summary>
    /// A light of one colour; clear for the usual one. What has that colour is as pale in it as paper, so that nobody can tell them apart.
    /// </summary>
    public Color Light;

    /// <summary>What lies outside is not seen and takes no taps.</summary>
    public Rect Clip;

    public Effect Effect;
    public bool TakesTaps;

    /// <summary>Below a canvas; everything else stands in the world and is seen through the camera of its picture.</summary>
    public bool IsInCanvas;

    /// <summary>Through which a graphic or a canvas is seen that stands in the world; null for one that is fixed to the screen.</summary>
    public Camera? Camera;

    public static DrawScope Outermost => new() { Alpha = 1f, Clip = Rect.Everything, TakesTaps = true };
}

/// <summary>Changes how its node and all below it are drawn and touched: a canvas, a group, a mask.</summary>
public interface IDrawScope
{
    void Enter(ref DrawScope scope);
}
