using System.Numerics;
using Game.Ui;

namespace Tests;

/// <summary>Things that the player drags and drops into places.</summary>
public sealed class DragAndDropTests : InterfaceTest
{
    private readonly List<string> _calls = [];
    private readonly Dropzone _left;
    private readonly Dropzone _right;
    private readonly Dropable _thing;

    public DragAndDropTests()
    {
        _left = Zone("left", -400f);
        _right = Zone("right", 400f);
        _thing = Thing("thing", 0f);
        Pass(0.1f);
    }

    [Fact]
    public void AThingLiesWhereItWasLaidLast()
    {
        Drag(Vector2.Zero, new Vector2(-380f, 0f));
        Assert.Equal(-400f, _thing.Node.WorldPosition.X);
        Drag(new Vector2(-400f, 0f), new Vector2(430f, 20f));
        Drag(new Vector2(400f, 0f), new Vector2(0f, 300f));                     // there is no place
        Assert.Equal(new Vector2(400f, 0f), _thing.Node.WorldPosition);
        Assert.Equal(["left has", "thing lies", "left is free", "right has", "thing lies", "thing is back"], _calls);
        Assert.Equal((false, true), (_left.IsFull, _right.IsFull));
    }

    [Fact]
    public void AFullPlaceTakesNothingElse()
    {
        Drag(Vector2.Zero, new Vector2(-380f, 0f));
        Dropable other = Thing("other", 0f);
        Pass(0.1f);
        Drag(Vector2.Zero, new Vector2(-380f, 0f));
        Assert.Equal(0f, other.Node.WorldPosition.X);
        _left.isOneTarget = false;
        Drag(Vector2.Zero, new Vector2(-380f, 0f));
        Assert.Equal(-400f, other.Node.WorldPosition.X);
    }

    /// <summary>It does not have to move, so it never arrives, and the place stays free.</summary>
    [Fact]
    public void WhatIsLetGoExactlyOnAPlaceIsNotTakenThere()
    {
        Drag(Vector2.Zero, new Vector2(-400f, 0f));
        Assert.Empty(_calls);
        Assert.Equal((-400f, false), (_thing.Node.WorldPosition.X, _left.IsFull));
    }

    [Theory]
    [InlineData(true, 900f, 700f)]
    [InlineData(true, -900f, -770f)]
    [InlineData(false, 900f, 900f)]
    public void TheFingerCanLeadItOnlySoFar(bool isBounding, float finger, float thing)
    {
        _thing.Get<Draggable>()!.isBounding = isBounding;
        _thing.OnDropRejected = _ => false;
        Drag(Vector2.Zero, new Vector2(finger, 0f));
        Assert.Equal(thing, _thing.Node.WorldPosition.X, 0.01f);
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        Input.Press(0, from);
        Pass(0.05f);
        Input.Move(0, to);
        Pass(0.05f);
        Input.Release(0);
        Pass(4f);
    }

    private Dropzone Zone(string name, float x) => Area(name, x).Add<Dropzone>(zone =>
    {
        zone.OnDrop = _ => _calls.Add($"{name} has");
        zone.OnLift = _ => _calls.Add($"{name} is free");
    });

    private Dropable Thing(string name, float x)
    {
        Node node = Area(name, x);
        node.Add<Image>().CatchesTaps = true;
        node.Add<Draggable>();
        return node.Add<Dropable>(thing =>
        {
            thing.OnDropComplete = _ => _calls.Add($"{name} lies");
            thing.OnReturnComplete = _ => _calls.Add($"{name} is back");
        });
    }

    private Node Area(string name, float x) => new(name) { Parent = Canvas, Size = new Vector2(100f), AnchoredPosition = new Vector2(x, 0f) };
}
