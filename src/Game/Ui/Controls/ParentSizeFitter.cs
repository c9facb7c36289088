using System.Numerics;

namespace Game.Ui;

/// <summary>Resizes another node, usually its parent, to the size of its own.</summary>
public sealed class ParentSizeFitter : Component
{
    public Node? targetParent;
    public bool SizeFitterW = true;
    public bool SizeFitterH = true;

    protected override void OnSizeChanged()
    {
        if (!targetParent.Exists())
            return;
        Vector2 size = targetParent.Size;
        targetParent.Size = new Vector2(SizeFitterW ? Node.Size.X : size.X, SizeFitterH ? Node.Size.Y : size.Y);
    }
}
