using System.Collections;
using System.Numerics;

namespace Tests;

public sealed class TreeTests : WorldTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void FieldsAreSetBeforeCreationAndCallbacksBeforeStart()
    {
        var parent = new Node("Parent").AddToScene();
        var probe = parent.Add<Probe>(p => p.Calls = _calls);
        Assert.Equal(["created", "enabled"], _calls);
        Frame(0.02f);
        Assert.Equal(["created", "enabled", "start", "update"], _calls);
        parent.Destroy();
        Assert.False(probe.Exists());
        Frame(0.02f);
        Assert.Equal(["disabled", "destroyed"], _calls[4..]);
        Assert.Contains("Parent", Assert.Throws<InvalidOperationException>(() => parent.Active = false).Message);
        Assert.Throws<InvalidOperationException>(() => parent.AnchoredPosition = Vector2.One);
    }

    [Fact]
    public void OnlyItsOwnThreadTouchesANode()
    {
        Node node = new Node("Node").AddToScene();
        Exception? refusal = null;
        var other = new Thread(() => refusal = Record.Exception(() => node.Active = false));
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(refusal);
        Assert.True(node.Active);
    }

    [Fact]
    public void WhatLeavesTheTreeRestsUntilItComesBack()
    {
        Node node = new Node("Node").AddToScene();
        node.Add<Probe>(p => p.Calls = _calls);
        var loose = new Node("Loose");
        node.Parent = loose;
        Frame(0.02f);
        Assert.Equal(["created", "enabled", "disabled"], _calls);
        loose.AddToScene();
        Frame(0.02f);
        Assert.Equal(["enabled", "start", "update"], _calls[3..]);
    }

    [Fact]
    public void BelowAHiddenNodeCreationWaitsUntilItIsShown()
    {
        var parent = new Node("Parent") { Active = false }.AddToScene();
        var child = new Node("Child") { Parent = parent };
        child.Add<Probe>(p => p.Calls = _calls);
        Frame(0.02f);
        Assert.Empty(_calls);
        parent.Active = true;
        parent.Active = false;
        parent.Active = true;
        Assert.Equal(["created", "enabled", "disabled", "enabled"], _calls);
    }

    [Fact]
    public void ALoopOverChildrenMayDestroyAndMoveThem()
    {
        var parent = new Node("Parent").AddToScene();
        var other = new Node("Other").AddToScene();
        for (int i = 0; i < 6; i++)
            _ = new Node($"{i}") { Parent = parent };
        foreach (Node child in parent.Children)
        {
            if (int.Parse(child.Name) % 2 == 0)
                child.Destroy();
            else
                child.Parent = other;
        }
        Assert.Empty(parent.Children);
        Assert.Equal(["1", "3", "5"], other.Children.Select(node => node.Name));
    }

    [Fact]
    public void WhereTimeStandsStillAllGoesOnFromThereLater()
    {
        Node parent = new Node("Parent").AddToScene();
        var node = new Node("Node") { Parent = parent };
        Probe probe = node.Add<Probe>(p => p.Calls = _calls);
        probe.Run(Wait(0.1f));
        Tween.Call(node, 0.1f, () => _calls.Add("moved")).Unscaled();
        Frame(0.05f);
        _calls.Clear();
        parent.StandsStill = true;
        probe.Run(Inner(node)).Stop();
        for (int i = 0; i < 10; i++)
            Frame(0.05f);
        Assert.Equal(["inner ends"], _calls);
        parent.StandsStill = false;
        Frame(0.04f);
        Assert.Equal(["update"], _calls[1..]);
        Frame(0.02f);
        Assert.Equal(["update", "waited", "moved"], _calls[2..]);
    }

    private IEnumerator Wait(float seconds)
    {
        yield return Waits.Seconds(seconds);
        _calls.Add("waited");
    }

    [Fact]
    public void ARoutineEndsWithItsNodeInnermostFirstAndNotInsideAStep()
    {
        var node = new Node("Node").AddToScene();
        var probe = node.Add<Probe>(p => p.Calls = _calls);
        _calls.Clear();
        probe.Run(Outer(node));
        Frame(0.02f);
        Assert.Equal(["start", "update", "hidden", "step ends", "inner ends", "outer ends"], _calls.Where(call => call != "disabled"));
    }

    private IEnumerator Outer(Node node)
    {
        try
        {
            yield return Inner(node);
        }
        finally
        {
            _calls.Add("outer ends");
        }
    }

    private IEnumerator Inner(Node node)
    {
        try
        {
            yield return null;
            _calls.Add("hidden");
            node.Active = false;
            _calls.Add("step ends");
            yield return null;
            _calls.Add("never");
        }
        finally
        {
            _calls.Add("inner ends");
        }
    }

    [Fact]
    public void EveryWaitTakesAFrameAlsoWhenItBeginsWithinOne()
    {
        new Node("Node").AddToScene().Add<Waiter>(waiter => waiter.Calls = _calls);
        Frame(0.02f);
        Assert.Equal(["begins in 1", "ends in 1"], _calls);
        Frame(0.02f);
        Frame(0.02f);
        Assert.Equal(["waited until 2", "waited until 3"], _calls[2..]);
    }

    [Fact]
    public void WhatIsBrokenDoesNotStopTheFrame()
    {
        Scenes.Loaded += _ => throw new InvalidOperationException("broken");
        Scenes.Loaded += _calls.Add;
        Scenes.Open("Empty");
        Frame(0.02f);
        Assert.Equal(["Empty"], _calls);
        World.Log.Clear();

        Node broken = new Node("Broken").AddToScene();
        broken.Add<Broken>();
        broken.Add<BrokenLayout>();
        Tween.Call(broken, 0.01f, () => throw new InvalidOperationException("done")).OnKill(() => throw new InvalidOperationException("gone"));
        Routine waiting = broken.Get<Broken>()!.Run(WaitingInVain());
        new Node("Sound").AddToScene().Add<Probe>(p => p.Calls = _calls);
        for (int i = 0; i < 3; i++)
            Frame(0.02f);
        Assert.Equal(3, _calls.Count(call => call == "update"));
        Assert.Equal([3, 1, 1, 1, 3], World.Log.Errors.Select(error => error.Count));
        Assert.True(waiting.IsOver);
        Assert.All(TakeErrors(), error => Assert.Contains("Broken", error));
    }

    [Fact]
    public void PlacesFollowAnchorsPivotsAndTurns()
    {
        var parent = new Node("Parent") { SizeDelta = new Vector2(400, 200), AnchoredPosition = new Vector2(100, 0) }.AddToScene();
        var corner = new Node("Corner") { Parent = parent, AnchorMin = Vector2.One, AnchorMax = Vector2.One, AnchoredPosition = new Vector2(-10, -20) };
        Assert.Equal(new Vector2(290, 80), corner.WorldPosition);
        parent.Rotation = 90;
        AssertNear(new Vector2(100 - 80, 190), corner.WorldPosition);
        corner.SetParent(null, keepWorldPlace: true);
        AssertNear(new Vector2(20, 190), corner.WorldPosition);
        Assert.Equal(90, corner.Rotation);
        var filling = new Node("Filling") { Parent = parent };
        filling.Stretch(5);
        Assert.Equal(new Vector2(390, 190), filling.Size);
        parent.Size = new Vector2(100, 100);
        Assert.Equal(new Vector2(90, 90), filling.Size);
    }

    private static void AssertNear(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 0.01f, $"{actual}, not {expected}");

    private sealed class Probe : Component
    {
        public List<string> Calls = null!;

        protected override void OnCreated() => Calls.Add("created");

        protected override void OnEnabled() => Calls.Add("enabled");

        protected override void OnStart() => Calls.Add("start");

        protected override void OnUpdate(float delta) => Calls.Add("update");

        protected override void OnDisabled() => Calls.Add("disabled");

        protected override void OnDestroyed() => Calls.Add("destroyed");
    }

    private static IEnumerator WaitingInVain()
    {
        yield return Waits.Until(() => throw new InvalidOperationException("broken"));
    }

    private sealed class Waiter : Component
    {
        public List<string> Calls = null!;

        protected override void OnUpdate(float delta)
        {
            if (Calls.Count == 0)
                Run(Steps());
        }

        private IEnumerator Steps()
        {
            Calls.Add($"begins in {Clock.Frame}");
            yield return Waits.EndOfFrame;
            Calls.Add($"ends in {Clock.Frame}");
            yield return null;
            Calls.Add($"waited until {Clock.Frame}");
            yield return Waits.Seconds(0f);
            Calls.Add($"waited until {Clock.Frame}");
        }
    }

    private sealed class Broken : Component
    {
        protected override void OnUpdate(float delta) => throw new InvalidOperationException("broken");
    }

    private sealed class BrokenLayout : Arranger
    {
        protected override void Arrange() => throw new InvalidOperationException("broken");
    }
}
