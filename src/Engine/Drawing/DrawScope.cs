namespace Engine;

/// <summary>What a graphic inherits from the nodes around it. Components that set something for everything below them are <see cref="IDrawScope"/>s.</summary>
public struct DrawScope
{
    public ScreenPicture Picture;
    public SortingLayer SortingLayer;
    public int Order;
    public float Alpha;

    /// <summary>From 0 (all colours) to 1 (only greys).</summary>
    public float Grey;

    /// <summary>Light of a single colour; clear for normal light. Things of that colour look as pale in it as paper, so nobody can tell them apart.</summary>
    public Color Light;

    /// <summary>Nothing outside is visible or takes taps.</summary>
    public Rect Clip;

    public Effect Effect;
    public bool TakesTaps;

    /// <summary>Below a canvas; everything else stands in the world and is seen through the camera of its picture.</summary>
    public bool IsInCanvas;

    /// <summary>The camera that shows a graphic or canvas in the world; null for one that is fixed to the screen.</summary>
    public Camera? Camera;

    public static DrawScope Outermost => new() { Alpha = 1f, Clip = Rect.Everything, TakesTaps = true };
}

/// <summary>Changes how its node and all below it are drawn and touched: a canvas, a group, a mask.</summary>
public interface IDrawScope
{
    void Enter(ref DrawScope scope);
}
