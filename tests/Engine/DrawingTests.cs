using System.Numerics;

namespace Tests;

public sealed class DrawingTests : WorldTest
{
    [Fact]
    public void OrderIsPictureThenLayerThenOrderThenPlaceInTheTree()
    {
        Canvas front = AddCanvas(ScreenPicture.UI, SortingLayer.UI, 0);
        AddImage(front.Node, 1);
        AddImage(front.Node, 2);
        Canvas back = AddCanvas(ScreenPicture.Main, SortingLayer.Popup, 5);
        AddImage(back.Node, 3);
        AddSprite(null, 4, SortingLayer.Main, 7);
        AddSprite(null, 5, SortingLayer.Main, -7);
        AddSprite(back.Node, 6, null, null);
        AddSprite(back.Node, 7, SortingLayer.Background, 9);
        AddSprite(null, 8, SortingLayer.Default, 0).Node.Layer = Layer.Effect;
        Assert.Equal([7, 5, 4, 3, 6, 8, 1, 2], Drawn());
        front.Picture = ScreenPicture.Main;                           // behind a popup
        Assert.Equal([7, 5, 4, 1, 2, 3, 6, 8], Drawn());
        front.Picture = ScreenPicture.UI;
        front.Order = -1;
        front.SortingLayer = SortingLayer.Default;
        Assert.Equal([7, 5, 4, 3, 6, 1, 2, 8], Drawn());
    }

    [Fact]
    public void ASortingGroupStandsAmongTheOthersAsOneThing()
    {
        AddSprite(null, 1, SortingLayer.Main, 3);
        Node outer = AddGroup(null, SortingLayer.Main, 2);
        AddSprite(outer, 2, SortingLayer.UI, 9);
        Node inner = AddGroup(outer, SortingLayer.Background, 0);
        AddSprite(inner, 3, SortingLayer.Popup, 0);
        AddSprite(inner, 4, SortingLayer.Default, 0);
        AddSprite(outer, 5, SortingLayer.Default, -1);
        AddSprite(null, 6, SortingLayer.Main, 1);
        Assert.Equal([6, 5, 4, 3, 2, 1], Drawn());
        outer.Get<SortingGroup>()!.Order = 4;
        Assert.Equal([6, 1, 5, 4, 3, 2], Drawn());
        outer.Get<SortingGroup>()!.Enabled = false;
        Assert.Equal([5, 4, 3, 6, 1, 2], Drawn());
    }

    /// <summary>Otherwise a player who often shares photos would fill up the GPU's memory.</summary>
    [Fact]
    public void APhotoIsRemovedFromTheGpuWithItsView()
    {
        Image image = AddImage(AddCanvas(ScreenPicture.UI, SortingLayer.UI, 0).Node, 1);
        PhotoView view = image.Node.Add<PhotoView>();
        MemoryStream[] kept = [new(), new()];
        foreach (MemoryStream onGpu in kept)
        {
            view.Show(new Photo(4, 4, new byte[64]));
            image.Sprite!.Texture.Handle = onGpu;
        }
        Assert.Equal([false, true], kept.Select(onGpu => onGpu.CanRead));
        image.Node.Destroy();
        Frame();
        Assert.False(kept[1].CanRead);
    }

    /// <summary>Each remaining corner shows the same position in the texture, even if the picture is mirrored.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(-1f)]
    public void AnUprightPictureEndsWhereItsMaskDoes(float scale)
    {
        var window = new Node("Window") { SizeDelta = new Vector2(200f) };
        window.AddToScene();
        window.Add<RectMask>();
        Image image = AddImage(window, 1);
        image.Sprite = new Sprite("", new Texture(4, 4), new Vector2(100f));
        (image.Node.SizeDelta, image.Node.AnchoredPosition, image.Node.Scale) = (new Vector2(100f), new Vector2(75f, 0f), new Vector2(scale, 1f));
        Frame();
        ReadOnlySpan<Vertex> corners = World.Renderer.List.Vertices[..4];
        (float inside, float cut) = scale > 0f ? (0f, 0.75f) : (1f, 0.25f);
        Assert.Equal([(25f, inside), (100f, cut)], corners.ToArray().Select(corner => (corner.Position.X, corner.Uv.X)).Distinct().Order());
    }

    [Fact]
    public void GroupsMultiplyDownTheTree()
    {
        Node outer = new Node("Outer").AddToScene();
        outer.Add<Group>(group => group.Alpha = 0.5f);
        var inner = new Node("Inner") { Parent = outer };
        inner.Add<Group>(group => group.Alpha = 0.5f);
        Image image = AddImage(inner, 200);
        Assert.Equal(0.25f, AlphaDrawn(), 0.01f);
        image.Alpha = 0.5f;
        Assert.Equal(0.125f, AlphaDrawn(), 0.01f);
        inner.Get<Group>()!.IgnoresParents = true;
        Assert.Equal(0.25f, AlphaDrawn(), 0.01f);
        outer.Get<Group>()!.Alpha = 0f;
        Assert.Equal(0.25f, AlphaDrawn(), 0.01f);
        inner.Get<Group>()!.IgnoresParents = false;
        Assert.Empty(Drawn());
    }

    [Fact]
    public void OnlyWhatCanBeSeenIsDrawn()
    {
        Canvas canvas = AddCanvas(ScreenPicture.UI, SortingLayer.UI, 0);
        var window = new Node("Window") { Parent = canvas.Node, SizeDelta = new Vector2(200, 200) };
        window.Add<RectMask>();
        Image inside = AddImage(window, 1);
        Image outside = AddImage(window, 2);
        outside.Node.AnchoredPosition = new Vector2(300, 0);
        AddImage(canvas.Node, 3).Node.AnchoredPosition = new Vector2(0, 700);
        Assert.Equal([1], Drawn());
        Assert.Equal(new Vector4(-100, -100, 100, 100), World.Renderer.List.Vertices[0].Clip);
        inside.Node.AnchoredPosition = new Vector2(0, 149);
        Assert.Equal([1], Drawn());
        inside.Node.AnchoredPosition = new Vector2(0, 151);
        Assert.Empty(Drawn());
        outside.Node.Add<Unmasked>();
        Assert.Equal([2], Drawn());
    }

    [Fact]
    public void SoftEdgesGrowWithTheirMaskAndShrinkWhereAnotherCutsIt()
    {
        var outer = new Node("Outer") { SizeDelta = new Vector2(400, 400), AnchoredPosition = new Vector2(-200, 0) }.AddToScene();
        RectMask cut = outer.Add<RectMask>();
        var inner = new Node("Inner") { Parent = outer, SizeDelta = new Vector2(200, 100), AnchoredPosition = new Vector2(200, 0), Scale = new Vector2(2) };
        inner.Add<RectMask>(mask => mask.SoftEdge = new Vector4(10));
        AddImage(inner, 1);
        Assert.Equal([1], Drawn());
        Effect halved = World.Renderer.List.Commands[0].Effect;
        Assert.Equal((new Vector4(-200, -100, 0, 100), new Vector4(10, 20, 10, 20)), (halved.A, halved.B));
        cut.Enabled = false;
        Assert.Equal([1], Drawn());
        Effect whole = World.Renderer.List.Commands[0].Effect;
        Assert.Equal((new Vector4(-200, -100, 200, 100), new Vector4(20)), (whole.A, whole.B));
    }

    [Fact]
    public void ACameraMovesTheWorldAndNotTheCanvases()
    {
        Canvas canvas = AddCanvas(ScreenPicture.Main, SortingLayer.Background, 0);
        AddImage(canvas.Node, 1);
        AddSprite(null, 2, SortingLayer.Main, 0).Node.AnchoredPosition = new Vector2(5000, 10);
        Assert.Equal([1], Drawn());
        Camera camera = new Node("Camera") { AnchoredPosition = new Vector2(4900, 0) }.AddToScene().Add<Camera>();
        camera.Zoom = 2f;
        Assert.Equal([1, 2], Drawn());
        Assert.Equal(new Vector2(-50), World.Renderer.List.Vertices[0].Position);
        Assert.Equal(new Vector2(200 - 100, 20 - 100), World.Renderer.List.Vertices[4].Position);
        canvas.Camera = camera;
        Assert.Equal([2], Drawn());
    }

    [Fact]
    public void ABorderKeepsItsSizeAndShrinksOnlyWithoutRoom()
    {
        Image image = AddImage(null, 1);
        image.Sprite = new Sprite("panel", new Texture(100, 100), new Vector2(80, 80)) { Border = new Vector4(20), Overhang = new Vector4(10) };
        image.Node.SizeDelta = new Vector2(400, 30);
        Frame(0.02f);
        float[] across = Corners(vertex => vertex.Position.X);
        float[] up = Corners(vertex => vertex.Position.Y);
        Assert.Equal([-210, -180, 180, 210], across);
        Assert.Equal([-22.5f, 0, 22.5f], up);                   // the borders are scaled to three quarters, and there is nothing between them
        Assert.Equal([0, 0.3f, 0.7f, 1], Corners(vertex => vertex.Uv.X));
    }

    [Fact]
    public void NothingIsDrawnWithinAHollowFrame()
    {
        Image image = AddImage(null, 1);
        image.Sprite = new Sprite("frame", new Texture(100, 100), new Vector2(100)) { Border = new Vector4(20) };
        image.Node.SizeDelta = new Vector2(400);
        bool IsDrawnIn(Vector2 point) => World.Renderer.List.Vertices.ToArray().Chunk(4)
            .Any(quad => new Rect(quad[0].Position, quad[2].Position).Contains(point));
        Frame(0.02f);
        Assert.True(IsDrawnIn(Vector2.Zero));
        image.IsHollow = true;
        Frame(0.02f);
        Assert.Equal([false, true, true, true], new Vector2[] { new(179), new(181), new(0, -190), new(190, 0) }.Select(IsDrawnIn));
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.3f, 0.3f)]
    [InlineData(FillFrom.Right, 0.3f, 0.3f)]
    [InlineData(FillFrom.Bottom, 0.9f, 0.9f)]
    [InlineData(FillFrom.Top, 0.1f, 0.1f)]
    [InlineData(FillFrom.Top, 0f, 0f)]
    [InlineData(FillFrom.Clockwise, 0f, 0f)]
    [InlineData(FillFrom.Clockwise, 0.125f, 0.125f)]
    [InlineData(FillFrom.Clockwise, 0.25f, 0.25f)]
    [InlineData(FillFrom.Counterclockwise, 0.5f, 0.5f)]
    [InlineData(FillFrom.Counterclockwise, 0.875f, 0.875f)]
    [InlineData(FillFrom.Clockwise, 1f, 1f)]
    public void AFilledPictureCoversItsShare(FillFrom from, float fill, float expected)
    {
        Image image = AddImage(null, 1);
        image.Fill = fill;
        image.FillFrom = from;
        Frame(0.02f);
        float area = 0f;
        Vector2 middle = Vector2.Zero;
        ReadOnlySpan<Vertex> corners = World.Renderer.List.Vertices;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i].Position;
            Vector2 b = corners[i % 4 == 3 ? i - 3 : i + 1].Position;
            area += (a.X * b.Y - b.X * a.Y) / 2f;
            middle += a;
        }
        Assert.Equal(expected, MathF.Abs(area) / 10000f, 0.001f);
        if (from is FillFrom.Left)
            Assert.True(middle.X < 0f);
        if (from is FillFrom.Top && fill > 0f)
            Assert.True(middle.Y > 0f);
        if (from is FillFrom.Clockwise && fill is > 0f and < 0.5f)
            Assert.True(middle is { X: > 0f, Y: > 0f });
    }

    [Fact]
    public void AFrameInWhichNothingChangesAllocatesNothing()
    {
        Canvas canvas = AddCanvas(ScreenPicture.UI, SortingLayer.UI, 0);
        var window = new Node("Window") { Parent = canvas.Node, SizeDelta = new Vector2(300) };
        window.Add<RectMask>(mask => mask.SoftEdge = new Vector4(10));
        var content = new Node("Content") { Parent = window, SizeDelta = new Vector2(300, 900) };
        window.Add<ScrollView>(view => view.Content = content);
        content.Add<SizeFitter>();
        content.Add<VerticalLayout>();
        for (int i = 0; i < 20; i++)
        {
            AddImage(content, i).Fill = i / 20f;
            AddSprite(AddGroup(null, SortingLayer.Main, i), i, SortingLayer.Main, -i);
        }
        for (int i = 0; i < 3; i++)
            Frame(0.02f);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < 10; i++)
                Frame(0.02f);
        }));
    }

    [Fact]
    public void AGraphicThatFailsLeavesNothingHalfDrawn()
    {
        AddImage(null, 1);
        new Node("Broken").AddToScene().Add<Broken>();
        new Node("Illegible").AddToScene().Add<Illegible>(text => text.Value = "words");
        AddImage(null, 2);
        Assert.Equal([1, 2], Drawn());
        Assert.Equal(["Broken", "Illegible"], TakeErrors().Select(error => error.Split(' ', ':')[1]));
    }

    private static Canvas AddCanvas(ScreenPicture picture, SortingLayer layer, int order) => new Node("Canvas").AddToScene().Add<Canvas>(canvas =>
    {
        canvas.Picture = picture;
        canvas.SortingLayer = layer;
        canvas.Order = order;
    });

    private static Node AddGroup(Node? parent, SortingLayer layer, int order)
    {
        Node node = new Node("Group");
        node.SetParent(parent, keepWorldPlace: false);
        node.Add<SortingGroup>(group => (group.SortingLayer, group.Order) = (layer, order));
        return node;
    }

    /// <summary>A square of 100 units, identified by the red of its colour.</summary>
    private static Image AddImage(Node? parent, int red)
    {
        var node = new Node($"{red}") { SizeDelta = new Vector2(100) };
        node.SetParent(parent, keepWorldPlace: false);
        return node.Add<Image>(image => image.Color = new Color(red / 255f, 0, 0));
    }

    private static WorldSprite AddSprite(Node? parent, int red, SortingLayer? layer, int? order)
    {
        var node = new Node($"{red}");
        node.SetParent(parent, keepWorldPlace: false);
        return node.Add<WorldSprite>(sprite =>
        {
            sprite.Sprite = new Sprite("square", new Texture(1, 1), new Vector2(100));
            sprite.Color = new Color(red / 255f, 0, 0);
            (sprite.SortingLayer, sprite.Order) = (layer, order);
        });
    }

    /// <summary>The reds of everything that is drawn, from back to front.</summary>
    private List<int> Drawn()
    {
        Frame(0.02f);
        var reds = new List<int>();
        ScreenPicture last = ScreenPicture.Main;
        foreach (DrawCommand command in World.Renderer.List.Commands)
        {
            Assert.True(command.Picture >= last);
            last = command.Picture;
            for (int i = 0; i < command.QuadCount; i++)
                reds.Add((int)(World.Renderer.List.Vertices[(command.FirstQuad + i) * 4].Color & 255));
        }
        return reds;
    }

    private float AlphaDrawn()
    {
        Frame(0.02f);
        return (World.Renderer.List.Vertices[0].Color >> 24) / 255f;
    }

    private sealed class Illegible : Text
    {
        protected override string Prepare(string value) => throw new InvalidOperationException("illegible");
    }

    private sealed class Broken : Graphic
    {
        protected override void Draw(DrawList list, in DrawScope scope)
        {
            list.Quads(2, scope.Picture, null, scope.Effect);
            list.Quads(2, scope.Picture, new Texture(1, 1), scope.Effect);
            throw new InvalidOperationException("half drawn");
        }
    }

    private float[] Corners(Func<Vertex, float> value) => [.. World.Renderer.List.Vertices.ToArray().Select(vertex => MathF.Round(value(vertex), 4)).Distinct().Order()];
}
