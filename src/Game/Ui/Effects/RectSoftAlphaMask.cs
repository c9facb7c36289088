using System.Numerics;

namespace Game.Ui;

/// <summary>A mask with soft edges, also for puppets and particles below it. It can be clipped by another one, which need not be its parent.</summary>
public sealed class RectSoftAlphaMask : RectMask
{
    public RectSoftAlphaMask? parentMask;               // set by content

    public RectSoftAlphaMask() => SoftEdge = new Vector4(10f);

    protected override Rect Area => GetMaskRect();

    public Rect GetSelfMaskRect() => Node.Rect.Transform(Node.ToWorld);

    public Rect GetMaskRect() => parentMask.Exists() ? GetSelfMaskRect().Intersect(parentMask.GetMaskRect()) : GetSelfMaskRect();
}
