using System.Numerics;

namespace Tests;

public sealed class PuppetTests : IDisposable
{
    private const int Turn = Skeleton.Turn;

    private readonly World _world = new(new WorldOptions { Time = new ManualTime(), Seed = 1 });
    private readonly Puppet _puppet;

    public PuppetTests()
    {
        _puppet = new Node("Puppet").AddToScene().Add<Puppet>();
        _puppet.Take(new Skeleton
        {
            Box = new Rect(new Vector2(-100f, 0f), new Vector2(100f, 300f)),
            Bones = [new("body", -1, new Vector2(0f, 100f)), new("hand", 0, new Vector2(100f, 100f))],
            Parts = [],
            Sets = [],
            Clips =
            [
                Clip("raise", 1f, loops: false, 90f, new PuppetEvent(0f, "begin", "", ""), new PuppetEvent(0.5f, "half", "", ""), new PuppetEvent(1f, "end", "", "")),
                Clip("idle", 1f, loops: true, 0f, new PuppetEvent(0.5f, "half", "", "")),
                Clip("lower", 1f, loops: false, -90f),
            ],
            Names = [("*_up", "raise"), ("sad*", "lower"), ("*", "idle")],
        });
    }

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData("raise", "raise")]
    [InlineData("arm_up", "raise")]
    [InlineData("sad_up", "raise")]
    [InlineData("sad", "lower")]
    [InlineData("anything", "idle")]
    public void PatternsNameClips(string asked, string played) => Assert.Equal(played, _puppet.Play(asked)!.Clip.Name);

    [Fact]
    public void AClipFadesIntoTheNextAndTheUpperTrackWins()
    {
        _puppet.Play("raise", mixSeconds: 0f);
        AssertHand(100f, 100f);
        Pass(1f);
        AssertHand(0f, 200f);                                   // the body turned it by a quarter to the left around its pivot
        _puppet.Play("idle", mixSeconds: 0.5f);
        Pass(0.25f);
        AssertHand(MathF.Sqrt(0.5f) * 100f, 100f + MathF.Sqrt(0.5f) * 100f);
        Pass(0.5f);
        AssertHand(100f, 100f);
        _puppet.Play("lower", track: 1, mixSeconds: 0f);
        Pass(1f);
        AssertHand(0f, 0f);
        Assert.Equal([true, true, false], [_puppet.IsPlaying("idle"), _puppet.IsPlaying("lower"), _puppet.IsPlaying("raise")]);
        _puppet.Stop(1, mixSeconds: 0f);
        Pass(0.1f);
        Assert.False(_puppet.IsPlaying("lower"));
        AssertHand(100f, 100f);
    }

    [Fact]
    public void WhatWaitsBeginsWhenTheOneBeforeEndsAndALoopEndsWithItsRound()
    {
        _puppet.Play("idle");
        PuppetEntry raise = _puppet.Then("raise")!;
        PuppetEntry lower = _puppet.Then("lower")!;
        Pass(0.9f);
        Assert.Equal("idle", _puppet.Current(0)!.Name);
        Pass(0.2f);
        Assert.Same(raise, _puppet.Current(0));
        Pass(1f);
        Assert.Same(lower, _puppet.Current(0));
        Assert.True(raise.IsOver);
        Pass(3f);
        Assert.Same(lower, _puppet.Current(0));
        Assert.True(lower.IsComplete);
    }

    [Fact]
    public void EachEventIsToldOnceAndItsListenerMayLeaveOrPlayAnotherClip()
    {
        var told = new List<string>();
        void Listen(PuppetEntry entry, PuppetEvent what)
        {
            told.Add(what.Name);
            if (what.Name == "half")
                _puppet.Told -= Listen;
        }
        _puppet.Told += Listen;
        _puppet.Told += (_, what) => told.Add(what.Name + "!");
        _puppet.Completed += _ => _puppet.Play("idle");
        _puppet.Play("raise");
        Pass(1.2f);
        Assert.Equal(["begin", "begin!", "half", "half!", "end!"], told);
        Assert.Equal("idle", _puppet.Current(0)!.Name);
        told.Clear();
        Pass(3f);
        Assert.Equal(["half!", "half!", "half!"], told);        // once a round
    }

    private static PuppetClip Clip(string name, float seconds, bool loops, float turn, params PuppetEvent[] events) =>
        new(name, seconds, loops, [new PuppetClip.Line(Turn, [Vector2.Zero, new Vector2(seconds, turn)])], [], events);

    private void AssertHand(float x, float y)
    {
        Vector2 place = _puppet.PlaceOf("hand");
        Assert.Equal(x, place.X, 0.5f);
        Assert.Equal(y, place.Y, 0.5f);
    }

    private void Pass(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 100f); i++)
            _world.Frame(0.01f);
    }
}
