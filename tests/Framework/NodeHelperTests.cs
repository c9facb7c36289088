using System.Numerics;
using Game.Framework.Util;

namespace Tests;

/// <summary>Helpers for creating, finding and positioning nodes.</summary>
public sealed class NodeHelperTests : WorldTest
{
    private readonly Node _parent;

    public NodeHelperTests() => _parent = new Node("Parent") { SizeDelta = new Vector2(400, 300), Rotation = 20f, Scale = new Vector2(2f) }.AddToScene();

    [Fact]
    public void ACopyStandsUprightInTheMiddleOfItsParent()
    {
        var template = new Node("Template") { AnchoredPosition = new Vector2(7, 8), Rotation = 45f, Scale = new Vector2(3f) };
        Node named = _parent.AddChild(template, "Named")!;
        Assert.Equal(("Named", Vector2.Zero, 0f, Vector2.One), (named.Name, named.LocalPosition, named.Rotation, named.Scale));
        Assert.Equal("Template(Clone)", _parent.AddChild(template)!.Name);
        Assert.Null(_parent.AddChild("no such template"));
        Assert.Contains("no such template", Assert.Single(TakeErrors()));
        _parent.DestroyChildren();
        Assert.Empty(_parent.Children);
    }

    [Fact]
    public void ACopyCanStayWhereItsTemplateStands()
    {
        Node template = new Node("Template") { AnchoredPosition = new Vector2(70, 80), Rotation = 45f }.AddToScene();
        Node copy = _parent.AddChildOriginal(template);
        Assert.Same(_parent, copy.Parent);
        Near(template.WorldPosition, copy.WorldPosition);
        Assert.Equal(45f, copy.WorldPlace.Rotation, 3);
    }

    [Fact]
    public void ATurnOnTheScreenDoesNotMindTheParents()
    {
        var child = new Node("Child") { Parent = _parent };
        child.SetEulerAnglesZ(30f);
        Assert.Equal((30f, 10f), (child.WorldPlace.Rotation, child.Rotation));
    }

    [Fact]
    public void NodesAreFoundFromWhereOneStands()
    {
        _parent.Add<Group>();
        Node left = new("Left") { Parent = _parent };
        Node right = new("Right") { Parent = _parent };
        Node mark = new("Mark") { Parent = right };
        Assert.Same(mark, left.FindSameLevel("Right/Mark"));
        Assert.Null(_parent.FindSameLevel("Parent"));                   // it has no parent
        Assert.Same(_parent.Get<Group>(), mark.GetComponentInParents<Group>());
        Assert.Null(_parent.GetComponentInParents<Group>());            // the node's own component does not count
        Assert.Equal("/Parent/Right/Mark", MyMethod.GetObjectPath(mark));
    }

    [Fact]
    public void ATagReachesAllThatAreShown()
    {
        Node[] lamps = [.. Enumerable.Range(0, 3).Select(_ => new Node("Lamp") { Tag = "Lamp", Parent = _parent })];
        lamps[0].Active = false;
        MyMethod.setDestroyTag("Lamp");
        Assert.Equal([true, false, false], lamps.Select(lamp => lamp.Exists()));
    }

    [Fact]
    public void APlaceOnTheScreenDoesNotMindTheParents()
    {
        var child = new Node("Child") { Parent = _parent };
        child.SetPosition(30f, 40f);
        child.AddPositionX(5f);
        child.SetPositionY(50f);
        Near(new Vector2(35f, 50f), child.WorldPosition);
        Assert.NotEqual(new Vector2(35f, 50f), child.LocalPosition);
    }

    [Fact]
    public void APresetHangsARectangleOnItsParent()
    {
        var child = new Node("Child") { Parent = _parent, SizeDelta = new Vector2(200, 100) };
        child.SetAnchor(AnchorPresets.MiddleRight, -10f, 5f);
        Assert.Equal((new Vector2(1f, 0.5f), new Vector2(1f, 0.5f), new Vector2(190f, 5f)), (child.AnchorMin, child.AnchorMax, child.LocalPosition));
        child.SetAnchor(AnchorPresets.BottomStretch);
        Assert.Equal((new Vector2(1f, 0.5f), new Vector2(200f, 0f)), (child.AnchorMin, child.LocalPosition));
        child.SetAnchorFit(3f, 4f);
        Assert.Equal((_parent.Size, new Vector2(3f, 4f)), (child.Size, child.LocalPosition));
    }

    [Fact]
    public void ANewPivotLeavesTheRectangleInItsPlace()
    {
        var child = new Node("Child") { Parent = _parent, SizeDelta = new Vector2(200, 100), Rotation = 30f };
        Vector2 corner = Vector2.Transform(child.Rect.Max, child.ToWorld);
        child.SetPivot(PivotPresets.BottomLeft, fixPosition: true);
        Assert.Equal(Vector2.Zero, child.Pivot);
        Near(corner, Vector2.Transform(child.Rect.Max, child.ToWorld));
    }

    [Theory]
    [InlineData(0, 0f)]
    [InlineData(5, 400f)]
    [InlineData(9, 700f)]
    public void ARowIsScrolledToTheMiddle(int row, float expected)
    {
        var window = new Node("Window") { SizeDelta = new Vector2(200, 300) };
        var content = new Node("Content") { Parent = window, SizeDelta = new Vector2(200, 1000), AnchoredPosition = new Vector2(0, -350) };
        var target = new Node("Row") { Parent = content, SizeDelta = new Vector2(200, 100), AnchoredPosition = new Vector2(0, 450 - row * 100) };
        var scroll = window.Add<ScrollView>(view => view.Content = content);
        window.AddToScene();
        scroll.ScrollToCenterVertically(target);
        Assert.Equal(expected, scroll.Position.Y, 2);
    }

    [Fact]
    public void ATextThatIsTooLongEndsInDots()
    {
        var text = new Node("Text") { SizeDelta = new Vector2(400, 70) }.AddToScene().Add<Text>();
        text.SetTextWithEllipsis("短文");
        Assert.Equal("短文", text.Value);
        text.SetTextWithEllipsis(new string('霧', 20));
        Assert.Equal(new string('霧', 8) + "...", text.Value);          // there is room for nine letters of 44 units
        Assert.False(text.Overflows);
    }

    private static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{expected} is not {actual}");
}
