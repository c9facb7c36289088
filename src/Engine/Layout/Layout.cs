using System.Numerics;

namespace Engine;

/// <summary>
/// Puts the shown children of its node in order. A child keeps its size unless it has a <see cref="LayoutItem"/> or a <see cref="SizeFitter"/>.
/// </summary>
public abstract class Layout : Arranger, ILayoutSize
{
    private readonly List<Node> _items = [];

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Where the children stand when there is room left.</summary>
    public TextAlign Align { get; set; } = TextAlign.TopLeft;

    public abstract float PreferredWidth { get; }

    protected Vector2 PaddingSize => new(Padding.X + Padding.Z, Padding.Y + Padding.W);

    public abstract float PreferredHeight(float width);

    /// <summary>The children that take part. The list is reused by the next call.</summary>
    protected List<Node> Items()
    {
        _items.Clear();
        foreach (Node child in Node.Children)
        {
            if (child.Active && child.Get<LayoutItem>() is not { Enabled: true, IsFree: true })
                _items.Add(child);
        }
        return _items;
    }

    /// <summary>The upper left corner of a block that is aligned by <see cref="Align"/>, relative to the node's own.</summary>
    protected Vector2 Corner(Vector2 block)
    {
        Vector2 room = Node.Size - PaddingSize - block;
        return new Vector2(Padding.X + room.X * ((int)Align % 3) / 2f, Padding.W + room.Y * ((int)Align / 3) / 2f);
    }
}
