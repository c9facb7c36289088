using System.Numerics;

namespace Engine;

/// <summary>A column, from top to bottom.</summary>
public sealed class VerticalLayout : Layout
{
    public float Spacing { get; set; }

    /// <summary>All become as wide as the column.</summary>
    public bool Stretch { get; set; }

    public override float PreferredWidth
    {
        get
        {
            float width = 0f;
            foreach (Node item in Items())
                width = MathF.Max(width, Layouts.WidthOf(item));
            return width + PaddingSize.X;
        }
    }

    public override float PreferredHeight(float width) => Heights(Items(), width - PaddingSize.X) + PaddingSize.Y;

    protected internal override void Arrange()
    {
        List<Node> items = Items();
        float room = Node.Size.X - PaddingSize.X;
        float height = Heights(items, room);
        float shares = 0f;
        foreach (Node item in items)
            shares += item.Get<LayoutItem>()?.Share ?? 0f;
        float rest = shares > 0f ? MathF.Max(0f, Node.Size.Y - PaddingSize.Y - height) : 0f;
        float y = Corner(new Vector2(0f, height + rest)).Y;
        foreach (Node item in items)
        {
            float width = Stretch ? room : Layouts.WidthOf(item);
            float own = Layouts.HeightOf(item, width);
            if (rest > 0f)
                own += rest * (item.Get<LayoutItem>()?.Share ?? 0f) / shares;
            Layouts.Put(item, new Vector2(Corner(new Vector2(width, 0f)).X, y), new Vector2(width, own));
            y += own + Spacing;
        }
    }

    private float Heights(List<Node> items, float room)
    {
        float height = Spacing * Math.Max(0, items.Count - 1);
        foreach (Node item in items)
            height += Layouts.HeightOf(item, Stretch ? room : Layouts.WidthOf(item));
        return height;
    }
}
