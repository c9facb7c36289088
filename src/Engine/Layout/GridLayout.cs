using System.Numerics;

namespace Engine;

/// <summary>Cells of one size in rows, each filled from left to right.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 CellSize { get; set; } = new(100f);

    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row; 0 is as many as there is room for.</summary>
    public int Columns { get; set; }

    public override float PreferredWidth => Block(Items().Count, Columns > 0 ? Columns : int.MaxValue).X + PaddingSize.X;

    public override float PreferredHeight(float width)
    {
        int count = Items().Count;
        return Block(count, ColumnsIn(width)).Y + PaddingSize.Y;
    }

    protected internal override void Arrange()
    {
        List<Node> items = Items();
        int columns = ColumnsIn(Node.Size.X);
        Vector2 corner = Corner(Block(items.Count, columns));
        for (int i = 0; i < items.Count; i++)
            Layouts.Put(items[i], corner + new Vector2(i % columns, i / columns) * (CellSize + Spacing), CellSize);
    }

    private int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - PaddingSize.X + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)));

    private Vector2 Block(int count, int columns)
    {
        if (count == 0)
            return Vector2.Zero;
        int across = Math.Min(count, columns);
        return new Vector2(across, (count + columns - 1L) / columns) * (CellSize + Spacing) - Spacing;
    }
}
