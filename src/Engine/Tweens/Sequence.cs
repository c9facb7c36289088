namespace Engine;

/// <summary>Tweens, waits and calls on one timeline. A tween that is added belongs to the sequence from then on.</summary>
public sealed class Sequence(Node? owner) : Tween(owner)
{
    private const double NothingCalled = -1d;

    private readonly List<Part> _parts = [];
    private double _end;
    private double _last;
    private double _calledUpTo = NothingCalled;

    public override float Duration => (float)_end;

    /// <summary>After everything added so far.</summary>
    public Sequence Append(Tween tween) => Insert(_end, tween);

    /// <summary>Together with what was appended last.</summary>
    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween) => Insert((double)at, tween);

    public Sequence Interval(float seconds)
    {
        _last = _end;
        _end += seconds;
        return this;
    }

    public Sequence Callback(Action call) => InsertCallback((float)_end, call);

    public Sequence InsertCallback(float at, Action call)
    {
        _last = at;
        Add(new Part(at, null, call));
        return this;
    }

    /// <summary>Kills its parts, too: a routine may wait for one, or something be undone at its end.</summary>
    protected override void OnGone()
    {
        foreach (Part part in _parts)
            part.Tween?.Kill();
    }

    /// <summary>Applies everything between the two times in order, the last first when time runs backwards.</summary>
    protected override void Move(double from, double to, bool calls)
    {
        bool forward = to >= from;
        double called = _calledUpTo;
        _calledUpTo = !calls && to <= 0d ? NothingCalled : to;
        for (int i = 0; i < _parts.Count && !IsGone; i++)
        {
            Part part = _parts[forward ? i : _parts.Count - 1 - i];
            if (part.Tween is { } tween)
            {
                if (Math.Max(from, to) >= part.At)
                    tween.Follow(to - part.At, calls);
            }
            else if (calls && (forward ? part.At > called && part.At <= to : part.At < called && part.At >= to))
            {
                part.Call!();
            }
        }
    }

    private Sequence Insert(double at, Tween tween)
    {
        if (double.IsInfinity(tween.SpanInSequence))
            throw new ArgumentException("A tween that never ends cannot be part of a sequence.", nameof(tween));
        tween.IsPart = true;
        _last = at;
        Add(new Part(at, tween, null));
        _end = Math.Max(_end, at + tween.SpanInSequence);
        return this;
    }

    /// <summary>Keeps the parts in the order of their time; equal ones as they were added.</summary>
    private void Add(Part part)
    {
        int index = _parts.Count;
        while (index > 0 && _parts[index - 1].At > part.At)
            index--;
        _parts.Insert(index, part);
        _end = Math.Max(_end, part.At);
    }

    private sealed record Part(double At, Tween? Tween, Action? Call);
}
