using System.Numerics;

namespace Engine;

/// <summary>A row or a column.</summary>
public abstract class LineLayout : Layout
{
    public float Spacing { get; set; }

    /// <summary>All become as high as the row, or as wide as the column.</summary>
    public bool Stretch { get; set; }

    public override float PreferredWidth
    {
        get
        {
            List<Node> items = Items();
            float width = IsRow ? Gaps(items) : 0f;
            foreach (Node item in items)
                width = IsRow ? width + Layouts.WidthOf(item) : MathF.Max(width, Layouts.WidthOf(item));
            return width + PaddingSize.X;
        }
    }

    protected abstract bool IsRow { get; }

    public override float PreferredHeight(float width) => Block(Items(), new Vector2(width - PaddingSize.X, 0f)).Y + PaddingSize.Y;

    protected internal override void Arrange()
    {
        List<Node> items = Items();
        Vector2 room = Node.Size - PaddingSize;
        Vector2 block = Block(items, room);
        float shares = 0f;
        foreach (Node item in items)
            shares += ShareOf(item);
        float rest = shares > 0f ? MathF.Max(0f, IsRow ? room.X - block.X : room.Y - block.Y) : 0f;
        Vector2 corner = Corner(IsRow ? new Vector2(block.X + rest, 0f) : new Vector2(0f, block.Y + rest));
        foreach (Node item in items)
        {
            Vector2 size = SizeOf(item, room, rest > 0f ? rest * ShareOf(item) / shares : 0f);
            Vector2 beside = Corner(size);
            Layouts.Put(item, IsRow ? beside with { X = corner.X } : beside with { Y = corner.Y }, size);
            corner += size + new Vector2(Spacing);
        }
    }

    private static float ShareOf(Node item) => item.Get<LayoutItem>() is { Enabled: true } settings ? settings.Share : 0f;

    private Vector2 Block(List<Node> items, Vector2 room)
    {
        var sum = new Vector2(Gaps(items));
        var largest = Vector2.Zero;
        foreach (Node item in items)
        {
            Vector2 size = SizeOf(item, room, more: 0f);
            sum += size;
            largest = Vector2.Max(largest, size);
        }
        return IsRow ? largest with { X = sum.X } : largest with { Y = sum.Y };
    }

    private float Gaps(List<Node> items) => Spacing * Math.Max(0, items.Count - 1);

    private Vector2 SizeOf(Node item, Vector2 room, float more)
    {
        float width = Stretch && !IsRow ? room.X : Layouts.WidthOf(item) + (IsRow ? more : 0f);
        float height = Stretch && IsRow ? room.Y : Layouts.HeightOf(item, width) + (IsRow ? 0f : more);
        return new Vector2(width, height);
    }
}

/// <summary>Puts the children side by side, from left to right.</summary>
public sealed class HorizontalLayout : LineLayout
{
    protected override bool IsRow => true;
}

/// <summary>Puts the children below each other, from top to bottom.</summary>
public sealed class VerticalLayout : LineLayout
{
    protected override bool IsRow => false;
}
