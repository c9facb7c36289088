using System.Numerics;

namespace Tests;

public sealed class TweenTests : WorldTest
{
    private readonly List<string> _calls = [];
    private readonly Node _node;
    private float _value;

    public TweenTests() => _node = new Node("Node").AddToScene();

    [Fact]
    public void EveryEaseStartsAtItsStartAndEndsAtItsEndAndIsSmooth()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0f, ease.At(0f));
            Assert.Equal(1f, ease.At(1f));
            for (int i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.06f, $"{ease} jumps at {i}");
        }
    }

    [Fact]
    public void AValueStartsWhereItStandsWhenItBeginsToMove()
    {
        Tween.To(_node, () => _value, value => _value = value, 10f, 0.1f, Ease.Linear).Delay(0.1f).OnDone(() => _calls.Add("done"));
        Pass(0.1f);
        _value = 5f;
        Pass(0.05f);
        Assert.Equal(7.5f, _value, 0.01f);
        Pass(0.06f);
        Assert.Equal(10f, _value);
        Assert.Equal(["done"], _calls);
    }

    [Fact]
    public void AHiddenNodeGoesOnAndADestroyedOneEndsItsTweens()
    {
        Tween tween = Tween.To(_node, () => _value, value => _value = value, 10f, 1f, Ease.Linear).OnDone(() => _calls.Add("done")).OnKill(() => _calls.Add("killed"));
        _node.Active = false;
        Pass(0.5f);
        Assert.Equal(5f, _value, 0.01f);
        _node.Destroy();
        Pass(0.6f);
        Assert.Equal(5f, _value, 0.01f);
        Assert.Equal(["killed"], _calls);
        Assert.True(tween.IsOver);
    }

    [Fact]
    public void ASequencePlaysInOrderWithItsCallsOnceEach()
    {
        Tween sequence = new Sequence(_node)
            .Callback(() => _calls.Add("begin"))
            .Append(To(1f, 0.1f))
            .Callback(() => _calls.Add("up"))
            .Interval(0.1f)
            .Append(To(0f, 0.1f))
            .Join(Tween.Call(_node, 0.05f, () => _calls.Add("half")))
            .Callback(() => _calls.Add("end"))
            .Loops(2);
        Pass(0.15f);
        Assert.Equal(["begin", "up"], _calls);
        Assert.Equal(1f, _value);
        Pass(0.2f);
        Assert.Equal(["begin", "up", "half", "end", "begin"], _calls);
        Assert.Equal(0.5f, _value, 0.01f);
        Pass(0.4f);
        Assert.Equal(["begin", "up", "half", "end", "begin", "up", "half", "end"], _calls);
        Assert.True(sequence.IsGone);
    }

    [Fact]
    public void NoCallIsLostHoweverTheTimesAddUp()
    {
        for (int i = 0; i < 300; i++)
        {
            _calls.Clear();
            new Sequence(_node).Interval(i * 0.07f).Append(Tween.Call(_node, 0.1f + i * 0.03f, () => _calls.Add("call"))).Complete();
            Assert.Equal(["call"], _calls);
        }
    }

    [Fact]
    public void WhatTakesNoTimeHappensInEveryPass()
    {
        new Sequence(_node).Interval(0.1f).Append(To(1f, 0f)).Append(Tween.Call(_node, 0f, () => _calls.Add("on"))).Interval(0.1f).Append(To(0f, 0f)).Loops(3);
        Pass(0.05f);
        for (int pass = 1; pass <= 3; pass++)
        {
            Assert.Equal(0f, _value);
            Pass(0.1f);
            Assert.Equal(1f, _value);
            Assert.Equal(pass, _calls.Count);
            Pass(0.1f);
        }
    }

    [Fact]
    public void ThePartsOfASequenceLeaveWithIt()
    {
        Tween part = To(1f, 1f).OnKill(() => _calls.Add("killed"));
        var sequence = new Sequence(_node).Append(part);
        Pass(0.1f);
        sequence.Kill();
        Assert.True(part.IsOver);
        Assert.Equal(["killed"], _calls);
    }

    [Fact]
    public void ATweenMayBeEndedByWhatItCalls()
    {
        Tween tween = null!;
        tween = Tween.To(_node, () => _value, _ => tween.Kill(), 1f, 1f).OnDone(() => _calls.Add("never"));
        Pass(0.1f);
        Assert.False(tween.Play().IsPlaying);
        tween = Tween.To(_node, () => _value, _ => tween.Complete(), 1f, 1f).OnDone(() => _calls.Add("done"));
        Pass(0.1f);
        Assert.Equal(["done"], _calls);
    }

    [Fact]
    public void ASequenceRunsBackwardsAndCanBePlayedAgain()
    {
        Tween sequence = new Sequence(_node).Append(To(1f, 0.1f)).Append(To(3f, 0.1f)).Keep();
        Pass(0.3f);
        Assert.Equal(3f, _value);
        sequence.PlayBackwards();
        Pass(0.15f);
        Assert.Equal(0.5f, _value, 0.01f);
        Pass(0.1f);
        Assert.Equal(0f, _value);
        sequence.GoTo(0.15f);
        Assert.Equal(2f, _value, 0.01f);
    }

    [Fact]
    public void ARestartedOneWaitsAgainAndBeginsWhereItBegan()
    {
        Tween tween = To(1f, 0.1f).Delay(0.1f).Keep();
        for (int round = 0; round < 2; round++)
        {
            Pass(0.1f);
            Assert.Equal(0f, _value, 0.01f);
            Pass(0.15f);
            Assert.Equal(1f, _value);
            tween.Restart();
        }
    }

    [Fact]
    public void CompletingCallsAndKillingDoesNot()
    {
        To(1f, 1f).OnDone(() => _calls.Add("first")).Complete();
        Assert.Equal(1f, _value);
        new Sequence(_node).Append(To(2f, 1f)).Callback(() => _calls.Add("inside")).OnDone(() => _calls.Add("second")).Complete();
        Assert.Equal(2f, _value);
        To(9f, 1f).OnDone(() => _calls.Add("never")).Named("third");
        Pass(0.1f);
        Tween.Kill("third");
        Pass(1f);
        Assert.InRange(_value, 2.1f, 8f);
        Assert.Equal(["first", "inside", "second"], _calls);
    }

    [Fact]
    public void BackAndForthEndsWhereItsLastPassLeads()
    {
        To(1f, 0.1f).Loops(2, LoopKind.BackAndForth);
        Pass(0.15f);
        Assert.Equal(0.5f, _value, 0.01f);
        Pass(0.1f);
        Assert.Equal(0f, _value);
    }

    [Fact]
    public void AShakeEndsWhereItBegan()
    {
        _node.AnchoredPosition = new Vector2(7, 8);
        _node.ShakePosition(new Vector2(30), 0.5f);
        Pass(0.2f);
        Assert.NotEqual(new Vector2(7, 8), _node.AnchoredPosition);
        Pass(0.4f);
        Assert.Equal(new Vector2(7, 8), _node.AnchoredPosition);
    }

    [Fact]
    public void ACurveNeverRunsPastItsPoints()
    {
        Assert.True(Curve.TryParse("0:0 0.3:1 0.6:1 1:0.2", out Curve? curve));
        for (int i = 0; i <= 100; i++)
            Assert.InRange(curve!.At(i / 100f), 0f, 1.0001f);
        Assert.Equal(1f, curve!.At(0.45f), 0.001f);
        Assert.False(Curve.TryParse("0:0 half:1", out _));
    }

    private ValueTween<float> To(float to, float seconds) => Tween.To(_node, () => _value, value => _value = value, to, seconds, Ease.Linear);
}
