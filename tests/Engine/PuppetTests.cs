using System.Numerics;

namespace Tests;

public sealed class PuppetTests : WorldTest
{
    private static readonly string[] Parts = ["body", "eyes_open", "eyes_wide", "eyes_shut", "hand"];

    private readonly Skeleton _figure = new()
    {
        Box = new Rect(new Vector2(-100f, 0f), new Vector2(100f, 300f)),
        Bones = [new("body", -1, new Vector2(0f, 100f)), new("hand", 0, new Vector2(100f, 100f))],
        Parts = [.. Parts.Select(name => new Skeleton.Part(name, name == "hand" ? 1 : 0, name.StartsWith("eyes", StringComparison.Ordinal) ? 0 : -1, name))],
        Sets = [new("eyes", 1)],
        Clips =
        [
            Clip("raise", 90f, new PuppetEvent(0f, "begin"), new PuppetEvent(0.5f, "half"), new PuppetEvent(1f, "end")),
            Clip("lower", -90f),
            new PuppetClip("idle", 1f, [Line(Skeleton.Turn, 0f)]) { Loops = true, Events = [new PuppetEvent(0.5f, "half")] },
            new PuppetClip("wide", 0f, []) { Changes = [new(0f, 0, 2)] },
            new PuppetClip("blink", 0.1f, []) { Changes = [new(0f, 0, 3, InsteadOf: 1)] },
            new PuppetClip("lose", 0f, [Line(Skeleton.BoneChannels + Skeleton.SizeX, 0f), Line(Skeleton.BoneChannels + Skeleton.SizeY, 0f)]),
            new PuppetClip("lift", 0f, [Line(2 * Skeleton.BoneChannels + Skeleton.Lift, 4f)]),
        ],
        Names = [("*_up", "raise"), ("sad*", "lower"), ("*", "idle")],
    };
    private readonly Puppet _puppet;

    public PuppetTests() => _puppet = Add();

    /// <summary>The parts have names, but nobody has drawn them.</summary>
    public override void Dispose()
    {
        Assert.All(TakeErrors(), error => Assert.Contains("there is no picture", error));
        base.Dispose();
    }

    [Theory]
    [InlineData("raise", "raise")]
    [InlineData("arm_up", "raise")]
    [InlineData("sad_up", "raise")]
    [InlineData("sad", "lower")]
    [InlineData("anything", "idle")]
    public void PatternsNameClips(string asked, string played) => Assert.Equal((asked, played), (_puppet.Play(asked)!.Name, _puppet.Current()!.Clip.Name));

    [Fact]
    public void AClipFadesIntoTheNextAndTheUpperTrackWins()
    {
        _puppet.Play("raise", mixSeconds: 0f);
        AssertTurn(0f);
        Pass(1f);
        AssertTurn(90f);
        _puppet.Play("idle", mixSeconds: 0.5f);
        Pass(0.25f);
        AssertTurn(45f);
        _puppet.Play("lower", mixSeconds: 0.5f)!.GoToEnd();     // fades in over the old clip, which is still fading out
        Pass(0.25f);
        AssertTurn(-45f);
        Pass(0.25f);
        AssertTurn(-90f);
        _puppet.Play("raise", track: 1, mixSeconds: 0f)!.GoToEnd();
        AssertTurn(90f);
        _puppet.Current(1)!.Alpha = 0.5f;
        Pass(0.01f);
        AssertTurn(0f);
        _puppet.Stop(1, mixSeconds: 0.2f);
        Assert.False(_puppet.IsPlaying("raise"));
        Pass(0.1f);
        AssertTurn(-45f);
        Pass(0.1f);
        AssertTurn(-90f);
    }

    [Fact]
    public void WhatWaitsBeginsWhenTheOneBeforeEndsAndALoopEndsWithItsRound()
    {
        _puppet.Play("idle");
        PuppetEntry raise = _puppet.Then("raise")!;
        PuppetEntry lower = _puppet.Then("lower")!;
        _puppet.ThenStop();
        Pass(0.9f);
        Assert.Equal("idle", _puppet.Current()!.Name);
        Pass(0.2f);
        Assert.Same(raise, _puppet.Current());
        raise.TimeScale = 2f;
        Pass(0.5f);
        Assert.Same(lower, _puppet.Current());
        Assert.True(raise.IsOver);
        Pass(1.1f);
        Assert.Null(_puppet.Current());
        Assert.True(lower.IsComplete);
        _puppet.Play("raise")!.GoToEnd();
        Pass(0.1f);
        Assert.Equal("lower", _puppet.Then("lower")!.Name);     // nothing to wait for
        Assert.True(_puppet.IsPlaying("lower"));
    }

    [Fact]
    public void ALoopThatIsSwitchedOffEndsWithItsRound()
    {
        PuppetEntry idle = _puppet.Play("idle")!;
        int completed = 0;
        idle.Completed += _ => completed++;
        Pass(2.3f);
        Assert.Equal(2, completed);
        idle.Loops = false;
        Pass(0.5f);
        Assert.Equal((0.8f, false), (MathF.Round(idle.Time, 2), idle.IsComplete));
        Pass(2f);
        Assert.Equal((3, true), (completed, idle.IsComplete));
    }

    [Fact]
    public void EachEventIsRaisedOnceAndItsListenerMayLeaveOrPlayAnotherClip()
    {
        var fired = new List<string>();
        void Record(PuppetEntry entry, PuppetEvent what)
        {
            fired.Add(what.Name);
            if (what.Name == "half")
                _puppet.EventFired -= Record;
        }
        _puppet.EventFired += Record;
        _puppet.EventFired += (_, what) => fired.Add(what.Name + "!");
        _puppet.Completed += _ => _puppet.Play("idle");
        _puppet.Play("raise");
        Pass(1.2f);
        Assert.Equal(["begin", "begin!", "half", "half!", "end!"], fired);
        Assert.Equal("idle", _puppet.Current()!.Name);
        fired.Clear();
        Pass(3f);
        Assert.Equal(["half!", "half!", "half!"], fired);       // once per repetition
        fired.Clear();
        _puppet.Play("raise")!.Time = 0.4f;
        Pass(0.2f);
        Assert.Equal(["half!"], fired);
    }

    [Fact]
    public void AFaceChangesAtOnceAndABlinkLeavesWideEyesOpen()
    {
        Assert.Equal(["body", "eyes_open", "hand"], Drawn());
        _puppet.Play("blink", track: 8);
        _puppet.ThenStop(8);
        Assert.Equal(["body", "eyes_shut", "hand"], Drawn());
        Pass(0.12f);
        Assert.Equal(["body", "eyes_open", "hand"], Drawn());
        _puppet.Play("wide");
        _puppet.Play("blink", track: 8);
        Assert.Equal(["body", "eyes_wide", "hand"], Drawn());
        _puppet.Stop();
        _puppet.Show("eyes", "wide");
        Assert.Equal(["body", "eyes_wide", "hand"], Drawn());
        _puppet.Part("body")!.Color = Color.Clear;
        _puppet.Show("eyes", null);
        _puppet.Stop(8);
        Assert.Equal(["eyes_open", "hand"], Drawn());
        _puppet.Skin = "";                                      // resets what was set for single parts
        _puppet.Play("lift", mixSeconds: 0f);
        Assert.Equal(["eyes_open", "hand", "body"], Drawn());
    }

    [Fact]
    public void WhatHasNoSizeNeedsNoPicture()
    {
        _puppet.Play("lose", mixSeconds: 0f);
        Assert.Equal(["body", "eyes_open"], Drawn());
    }

    [Fact]
    public void OneThatFadesIsSolidInItself()
    {
        _puppet.Alpha = 0.5f;
        Add().Alpha = 0.5f;
        _puppet.Node.Add<Group>().Alpha = 0.5f;
        Frame(0f);
        DrawCommand[] drawn = World.Renderer.List.Commands.ToArray();
        Assert.Equal([0.25f, 0.25f, 0.25f, 0.5f, 0.5f, 0.5f], drawn.Select(command => command.Group.Alpha));
        Assert.Equal(2, drawn.Select(command => command.Group.Number).Distinct().Count());
        Assert.All(World.Renderer.List.Vertices.ToArray(), corner => Assert.Equal(255u, corner.Color >> 24));
    }

    [Fact]
    public void SixPuppetsThatMixClipsAllocateNothing()
    {
        for (int i = 0; i < 6; i++)
        {
            Puppet puppet = Add();
            puppet.Play("idle");
            puppet.Play("raise", track: 1, loops: true, mixSeconds: 100f);
        }
        Pass(1.5f);
        Assert.Equal(0, Allocated.By(() => Pass(3f)));
    }

    private static PuppetClip Clip(string name, float turn, params PuppetEvent[] events) =>
        new(name, 1f, [Line(Skeleton.Turn, 0f, turn)]) { Events = events };

    /// <summary>A line with keys one second apart.</summary>
    private static PuppetClip.Line Line(int channel, params float[] values) => new(channel, [.. values.Select((value, index) => new Vector2(index, value))]);

    private void AssertTurn(float degrees) => Assert.Equal(degrees, _puppet.PlaceOf("hand").Rotation, 0.5f);

    private Puppet Add()
    {
        Puppet puppet = new Node("Puppet").AddToScene().Add<Puppet>();
        puppet.Take(_figure);
        return puppet;
    }

    /// <summary>The parts from back to front. Without pictures, each is drawn as a frame with its name.</summary>
    private string[] Drawn()
    {
        Frame(0f);
        return [.. World.Renderer.List.Commands.ToArray().Select(command => Array.Find(Parts, name => Assets.Sprite(name).Texture == command.Texture)!)];
    }
}
