using System.Numerics;

namespace Tests;

public sealed class LayoutTests : WorldTest
{
    [Fact]
    public void ACanvasIsTheScreenAndAnInnerOneKeepsItsRectangle()
    {
        var app = new Node("App") { AnchoredPosition = new Vector2(50, 60), Scale = new Vector2(2) };
        app.KeepAcrossScenes();
        var outer = new Node("Outer") { Parent = app };
        outer.Add<Canvas>();
        var inner = new Node("Inner") { Parent = outer, SizeDelta = new Vector2(10) };
        inner.Add<Canvas>();
        Assert.Equal(new Vector2(2778, 1284), outer.Size);
        Screen.Resize(1024, 768);
        Screen.Fit();
        Assert.Equal(Screen.Size, outer.Size);
        Assert.Equal(1713, outer.Size.Y, 0.01f);
        Assert.Equal(new Place(Vector2.Zero, 0, Vector2.One), outer.WorldPlace);
        Assert.Equal(new Vector2(10), inner.Size);
    }

    [Fact]
    public void AColumnIsAsHighAsItsContentAndStretchesIt()
    {
        Node list = Add(null, 400, 0);
        list.Add<SizeFitter>();
        list.Add<VerticalLayout>(column => (column.Padding, column.Spacing, column.Stretch) = (new Vector4(10, 20, 30, 40), 5, true));
        Node fixedSize = Add(list, 100, 50);
        Node wrapping = Add(list, 100, 50);
        wrapping.Add<SizeFitter>();
        wrapping.Add<Paper>(paper => paper.Area = 36000);
        Add(list, 100, 500).Active = false;
        Add(list, 100, 500).Add<LayoutItem>(item => item.IsFree = true);
        Layouts.Rebuild(list);
        Assert.Equal(new Vector2(360, 100), wrapping.Size);
        Assert.Equal(new Vector2(400, 40 + 50 + 5 + 100 + 20), list.Size);
        Assert.Equal((new Vector2(10, -90), new Vector2(370, -40)), PlaceIn(fixedSize));
        Assert.Equal((new Vector2(10, -195), new Vector2(370, -95)), PlaceIn(wrapping));
        Frame(0.02f);
        Assert.Equal((new Vector2(10, -195), new Vector2(370, -95)), PlaceIn(wrapping));
        wrapping.Get<Paper>()!.Area = 72000;
        Frame(0.02f);
        Assert.Equal(315, list.Size.Y);
    }

    [Theory]
    [InlineData(TextAlign.TopLeft, 0, 0, 0, 100)]
    [InlineData(TextAlign.Center, 0, 0, 95, 195)]
    [InlineData(TextAlign.BottomRight, 0, 0, 190, 290)]
    [InlineData(TextAlign.Center, 1, 0, 0, 290)]
    [InlineData(TextAlign.Center, 1, 3, 0, 147.5f)]
    public void ARowStandsAsItIsToldOrFillsItsRoom(TextAlign align, float firstShare, float secondShare, float firstFrom, float secondFrom)
    {
        Node row = Add(null, 400, 100);
        row.Add<HorizontalLayout>(layout => (layout.Align, layout.Spacing) = (align, 10));
        Node first = Add(row, 90, 20);
        first.Add<LayoutItem>(item => item.Share = firstShare);
        Node second = Add(row, 110, 20);
        second.Add<LayoutItem>(item => item.Share = secondShare);
        Frame(0.02f);
        Assert.Equal(firstFrom, PlaceIn(first).Min.X);
        Assert.Equal(secondFrom, PlaceIn(second).Min.X, 0.01f);
        Assert.Equal(-80f * (int)align / 8f - 20, PlaceIn(second).Min.Y);
    }

    [Theory]
    [InlineData(0, 5, 3, 210)]
    [InlineData(2, 5, 2, 320)]
    [InlineData(0, 0, 0, 0)]
    public void AGridBreaksItsRows(int columns, int count, int expectedColumns, float expectedHeight)
    {
        Node grid = Add(null, 330, 0);
        grid.Add<SizeFitter>();
        grid.Add<GridLayout>(layout => (layout.Columns, layout.Spacing) = (columns, new Vector2(10)));
        for (int i = 0; i < count; i++)
            Add(grid, 0, 0);
        Frame(0.02f);
        Assert.Equal(expectedHeight, grid.Size.Y);
        Assert.Equal(expectedColumns, grid.Children.Select(cell => PlaceIn(cell).Min.X).Distinct().Count());
    }

    private static Node Add(Node? parent, float width, float height)
    {
        var node = new Node("Node") { SizeDelta = new Vector2(width, height), Pivot = new Vector2(0.3f, 0.7f) };
        node.SetParent(parent, keepWorldPlace: false);
        return node;
    }

    /// <summary>The corners of a node, relative to the upper left corner of its parent.</summary>
    private static (Vector2 Min, Vector2 Max) PlaceIn(Node node)
    {
        Rect around = node.Parent!.Rect;
        Vector2 origin = node.LocalPosition - new Vector2(around.Min.X, around.Max.Y);
        return (Round(origin + node.Rect.Min), Round(origin + node.Rect.Max));
    }

    private static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));

    /// <summary>Its area is always the same, so it gets higher when it gets narrower.</summary>
    private sealed class Paper : Component, ILayoutSize
    {
        public float Area;

        public float PreferredWidth => Area;

        public float PreferredHeight(float width) => Area / width;
    }
}
