using System.Numerics;

namespace Game.Ui;

/// <summary>A mask whose edges are soft, also for puppets and particles below it. Another one, which need not be around it, may cut it.</summary>
public sealed class RectSoftAlphaMask : RectMask
{
    public RectSoftAlphaMask? parentMask;               // set by content

    public RectSoftAlphaMask() => SoftEdge = new Vector4(10f);

    protected override Rect Area => GetMaskRect();

    public Rect GetSelfMaskRect() => Node.Rect.Transform(Node.ToWorld);

    public Rect GetMaskRect() => parentMask.Exists() ? GetSelfMaskRect().Intersect(parentMask.GetMaskRect()) : GetSelfMaskRect();
}
