using System.Numerics;

namespace Tests;

public sealed class ScrollTests : WorldTest
{
    private readonly ScrollView _view;
    private int _clicks;

    public ScrollTests()
    {
        _view = AddView(null, ScrollAxis.Vertical, new Vector2(300, 500), new Vector2(300, 2000));
        Frame(0.02f);
    }

    [Fact]
    public void AButtonInAListTakesTapsAndADragTakesTheFingerAway()
    {
        var button = new Node("Button") { Parent = _view.Content, SizeDelta = new Vector2(300, 2000) };
        button.Add<Image>(image => image.CatchesTaps = true);
        button.Add<Button>().Clicked += () => _clicks++;
        Frame(0.02f);
        Drag(new Vector2(0, 3));
        Assert.Equal((1, 0f), (_clicks, _view.Position.Y));
        Drag(new Vector2(0, 100), new Vector2(0, 250));
        Assert.Equal(1, _clicks);
        Assert.True(_view.Position.Y >= 150f);
        Assert.Equal(0f, _view.Position.X);
    }

    [Fact]
    public void ItGlidesOnAfterTheFingerAndAFingerStopsIt()
    {
        Drag(new Vector2(0, 50), new Vector2(0, 100), new Vector2(0, 150), new Vector2(0, 200), new Vector2(0, 250));
        float letGo = _view.Position.Y;
        Pass(0.2f);
        Assert.InRange(_view.Position.Y, letGo + 50f, _view.Range.Y);
        Input.Press(0, Vector2.Zero);
        Pass(0.02f);
        float stopped = _view.Position.Y;
        Pass(0.2f);
        Assert.Equal(stopped, _view.Position.Y);
    }

    [Theory]
    [InlineData(true, -200, 0)]
    [InlineData(false, -200, 0)]
    [InlineData(true, 2500, 1500)]
    [InlineData(false, 2500, 1500)]
    public void BeyondItsEndsItResistsAndComesBackOrDoesNotMove(bool isElastic, float pulled, float end)
    {
        _view.Elastic = isElastic;
        Input.Press(0, Vector2.Zero);
        Pass(0.02f);
        Input.Move(0, new Vector2(0, MathF.CopySign(21, pulled)));
        Pass(0.02f);
        Input.Move(0, new Vector2(0, pulled));
        Pass(0.2f);
        float over = MathF.Abs(_view.Position.Y - end);
        Assert.True(isElastic ? over > 40f && over < MathF.Abs(pulled - end) / 1.5f : over == 0f, $"{over}");
        Input.Release(0);
        Pass(1f);
        Assert.Equal(end, _view.Position.Y);
    }

    [Fact]
    public void ADragGoesToTheListThatMovesAlongIt()
    {
        ScrollView outer = AddView(null, ScrollAxis.Horizontal, new Vector2(600, 600), new Vector2(3000, 600));
        ScrollView inner = AddView(outer.Content, ScrollAxis.Vertical, new Vector2(600, 600), new Vector2(600, 2000));
        inner.Node.AnchorMin = inner.Node.AnchorMax = new Vector2(0, 0.5f);
        inner.Node.AnchoredPosition = new Vector2(300, 0);
        Frame(0.02f);
        Drag(new Vector2(-60, 20), new Vector2(-160, 150));
        Assert.Equal(0f, inner.Position.Y);
        Assert.True(outer.Position.X >= 100f);
        outer.Stop();
        outer.Position = Vector2.Zero;
        Drag(new Vector2(-20, 60), new Vector2(-160, 150));
        Assert.True(inner.Position.Y >= 90f);
        Assert.Equal(0f, outer.Position.X);
    }

    [Fact]
    public void ABarShowsWhatIsSeenAndCanBePulled()
    {
        Node bar = new Node("Bar") { SizeDelta = new Vector2(20, 400), AnchoredPosition = new Vector2(300, 0) }.AddToScene();
        bar.Add<Image>(image => image.CatchesTaps = true);
        var knob = new Node("Knob") { Parent = bar };
        knob.Stretch();
        _view.BarDown = bar.Add<ScrollBar>(own => own.Knob = knob);
        _view.Position = new Vector2(0, 750);
        Pass(0.02f);
        Assert.Equal((100f, 0f), (knob.Size.Y, MathF.Round(knob.LocalPosition.Y, 2)));         // a quarter of the bar, in its centre

        Input.Press(0, bar.WorldPosition);
        Pass(0.02f);
        Input.Move(0, bar.WorldPosition - new Vector2(0, 75));
        Pass(0.04f);
        Assert.Equal(1125f, _view.Position.Y, 0.1f);
        Input.Move(0, bar.WorldPosition - new Vector2(0, 500));
        Pass(0.04f);
        Assert.Equal(1500f, _view.Position.Y, 0.1f);
        Input.Release(0);

        _view.Content!.SizeDelta = new Vector2(300, 400);
        Pass(0.04f);
        Assert.False(bar.Active);
    }

    [Fact]
    public void TheWheelMovesItAndStopsAtTheEnd()
    {
        Input.Wheel(Vector2.Zero, -2);
        Pass(1f);
        Assert.Equal(320f, _view.Position.Y, 0.1f);
        Input.Wheel(Vector2.Zero, 5);
        Pass(1f);
        Assert.Equal(0f, _view.Position.Y);
    }

    private static ScrollView AddView(Node? parent, ScrollAxis axis, Vector2 size, Vector2 contentSize)
    {
        var node = new Node("View") { SizeDelta = size };
        node.SetParent(parent, keepWorldPlace: false);
        node.Add<Image>(image => image.CatchesTaps = true);
        var content = new Node("Content") { Parent = node, SizeDelta = contentSize, Pivot = Vector2.UnitY, AnchorMin = Vector2.UnitY, AnchorMax = Vector2.UnitY };
        return node.Add<ScrollView>(view => (view.Axis, view.Content) = (axis, content));
    }

    /// <summary>Presses a finger in the centre, moves it over these points and lifts it, one step per frame.</summary>
    private void Drag(params Vector2[] points)
    {
        Frame(0.02f);
        Input.Press(0, Vector2.Zero);
        foreach (Vector2 point in points)
        {
            Frame(0.02f);
            Input.Move(0, point);
        }
        Frame(0.02f);
        Input.Release(0);
        Frame(0.02f);
    }
}
