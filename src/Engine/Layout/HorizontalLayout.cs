using System.Numerics;

namespace Engine;

/// <summary>A row, from left to right.</summary>
public sealed class HorizontalLayout : Layout
{
    public float Spacing { get; set; }

    /// <summary>All become as high as the row.</summary>
    public bool Stretch { get; set; }

    public override float PreferredWidth
    {
        get
        {
            float width = 0f;
            List<Node> items = Items();
            foreach (Node item in items)
                width += Layouts.WidthOf(item);
            return width + Gaps(items) + PaddingSize.X;
        }
    }

    public override float PreferredHeight(float width)
    {
        float height = 0f;
        foreach (Node item in Items())
            height = MathF.Max(height, Layouts.HeightOf(item, Layouts.WidthOf(item)));
        return height + PaddingSize.Y;
    }

    protected internal override void Arrange()
    {
        List<Node> items = Items();
        float width = Gaps(items);
        float shares = 0f;
        foreach (Node item in items)
        {
            width += Layouts.WidthOf(item);
            shares += item.Get<LayoutItem>()?.Share ?? 0f;
        }
        float rest = shares > 0f ? MathF.Max(0f, Node.Size.X - PaddingSize.X - width) : 0f;
        float room = Node.Size.Y - PaddingSize.Y;
        float x = Corner(new Vector2(width + rest, 0f)).X;
        foreach (Node item in items)
        {
            float own = Layouts.WidthOf(item);
            if (rest > 0f)
                own += rest * (item.Get<LayoutItem>()?.Share ?? 0f) / shares;
            float height = Stretch ? room : Layouts.HeightOf(item, own);
            Layouts.Put(item, new Vector2(x, Corner(new Vector2(0f, height)).Y), new Vector2(own, height));
            x += own + Spacing;
        }
    }

    private float Gaps(List<Node> items) => Spacing * Math.Max(0, items.Count - 1);
}
