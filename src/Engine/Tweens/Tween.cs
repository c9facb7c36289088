namespace Engine;

/// <summary>What a tween does when one loop is over and another follows.</summary>
public enum LoopKind
{
    Restart,
    BackAndForth,
}

/// <summary>
/// Changes something over time. It belongs to a node and ends with it, but goes on while the node is hidden. A new tween ends no other. Completing (all
/// callbacks are called), killing (only OnKill is) and going to a time (the values change, nothing is called) are three things. A tween is removed when it is
/// done, unless <see cref="Keep"/> says that it will be played again.
/// </summary>
public abstract partial class Tween : IWait
{
    public const int Forever = -1;

    /// <summary>Rounding error, in seconds, between the times of a sequence and those of its parts.</summary>
    private const double Rounding = 0.0001;

    private readonly World _world = World.Current;
    private float _delay;
    private float _waited;
    private double _time;
    private int _pass;
    private int _loops = 1;
    private LoopKind _loopKind;
    private float _timeScale = 1f;
    private bool _isUnscaled;
    private bool _isKept;
    private bool _isBackwards;
    private bool _hasBegun;
    private object? _id;
    private Action? _started;
    private Action? _done;
    private Action? _killed;

    protected Tween(Node? owner)
    {
        Owner = owner;
        _world.Tweens.Add(this);
    }

    public Node? Owner { get; }

    /// <summary>Seconds of one loop.</summary>
    public abstract float Duration { get; }

    public bool IsPlaying { get; private set; } = true;

    public bool IsDone { get; private set; }

    /// <summary>It was removed: killed, or done and not kept.</summary>
    public bool IsGone { get; private set; }

    /// <summary>A routine goes on when the tween is done, and also when it can never be.</summary>
    public bool IsOver => IsDone || IsGone;

    /// <summary>It is part of a sequence, which updates it instead of the frame.</summary>
    internal bool IsPart { get; set; }

    internal object? Identity => _id;

    private double Total => _loops == Forever ? double.PositiveInfinity : (double)Duration * _loops;

    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    public Tween Loops(int count, LoopKind kind = LoopKind.Restart)
    {
        _loops = count == 0 ? 1 : count;
        _loopKind = kind;
        return this;
    }

    public Tween TimeScale(float scale)
    {
        _timeScale = scale;
        return this;
    }

    /// <summary>Runs on while game time stands still.</summary>
    public Tween Unscaled()
    {
        _isUnscaled = true;
        return this;
    }

    /// <summary>Keeps it after its end, to be played again, until it is killed or its node destroyed.</summary>
    public Tween Keep()
    {
        _isKept = true;
        return this;
    }

    /// <summary>A name under which others can find or kill it.</summary>
    public Tween Named(object id)
    {
        _id = id;
        return this;
    }

    /// <summary>Called when it starts to move, after the delay.</summary>
    public Tween OnStart(Action call)
    {
        _started += call;
        return this;
    }

    public Tween OnDone(Action? call)
    {
        _done += call;
        return this;
    }

    /// <summary>Called when it is removed, in whatever way: after its end, killed, or with its node.</summary>
    public Tween OnKill(Action call)
    {
        _killed += call;
        return this;
    }

    public Tween Play()
    {
        IsPlaying = !IsGone;
        _isBackwards = false;
        return this;
    }

    public Tween PlayBackwards()
    {
        IsPlaying = !IsGone;
        IsDone = false;
        _isBackwards = true;
        return this;
    }

    public Tween Pause()
    {
        IsPlaying = false;
        return this;
    }

    /// <summary>Plays it from the start, with its delay.</summary>
    public void Restart()
    {
        if (_hasBegun)
            GoTo(0f);
        _waited = 0f;
        Play();
    }

    /// <summary>Sets the values of that moment. Nothing is called.</summary>
    public void GoTo(float time)
    {
        IsDone = false;
        Begin();
        MoveTo(Math.Clamp(time, 0d, Total), calls: false);
    }

    /// <summary>Jumps to the end, with all calls on the way. One that never ends cannot be completed and is killed.</summary>
    public void Complete()
    {
        if (IsGone || IsDone)
            return;
        if (_loops == Forever)
        {
            Kill();
            return;
        }
        _waited = _delay;
        _isBackwards = false;
        Advance(double.MaxValue);
    }

    public void Kill()
    {
        if (IsGone)
            return;
        IsGone = true;
        IsPlaying = false;
        OnGone();
        try
        {
            _killed?.Invoke();
        }
        catch (Exception exception)                     // many may be killed in a row
        {
            Log.Error(exception, $"Ending {this}");
        }
    }

    public override string ToString() => $"a tween of {Owner?.Path ?? "no node"}";

    internal void Step(float delta, float unscaledDelta)
    {
        if (Owner is not null && !Owner.Exists())
        {
            Kill();
            return;
        }
        if (!IsPlaying || IsPart || IsDone || Owner?.StandsStillInTree == true)
            return;
        double time = (_isUnscaled ? unscaledDelta : delta) * _timeScale;
        if (_waited < _delay)
        {
            _waited += (float)time;
            if (_waited < _delay)
                return;
            time = _waited - _delay;
        }
        Advance(time);
    }

    /// <summary>Moves to the time of the sequence of which it is a part.</summary>
    internal void Follow(double time, bool calls)
    {
        if (IsGone || Owner is not null && !Owner.Exists() || time < _delay && !_hasBegun)
            return;
        double own = Math.Clamp((time - _delay) * _timeScale, 0d, Total);
        if (Total - own < Rounding)
            own = Total;
        Begin();
        bool wasDone = IsDone;
        bool isRewound = !calls && time <= _delay;          // also one without duration starts over in each loop
        IsDone = own >= Total && !isRewound;
        if (own != _time || IsDone != wasDone)
            MoveTo(own, calls);
        if (calls && IsDone && !wasDone)
            _done?.Invoke();
    }

    /// <summary>Seconds that it takes in a sequence.</summary>
    internal double SpanInSequence => _delay + Total / _timeScale;

    /// <summary>Reads the start value; called once, when it first moves.</summary>
    protected virtual void OnBegin()
    {
    }

    protected virtual void OnGone()
    {
    }

    /// <summary>Goes from one moment of a loop to another.</summary>
    protected abstract void Move(double from, double to, bool calls);

    private void Begin()
    {
        if (_hasBegun)
            return;
        _hasBegun = true;
        OnBegin();
        _started?.Invoke();
    }

    private void Advance(double seconds)
    {
        Begin();
        double time = _isBackwards ? Math.Max(0d, _time - seconds) : Math.Min(Total, _time + seconds);
        bool isLast = !_isBackwards && time >= Total;
        IsDone = isLast;                                    // known to all callbacks on the way, which may replay or kill it
        MoveTo(time, calls: true);
        if (IsGone)
            return;
        if (_isBackwards && time <= 0d)
            IsPlaying = false;
        else if (isLast && IsDone)
        {
            IsPlaying = false;
            _done?.Invoke();
            if (!_isKept && IsDone)
                Kill();
        }
    }

    /// <summary>Goes loop by loop, so that nothing in between is left out.</summary>
    private void MoveTo(double time, bool calls)
    {
        float duration = Duration;
        int pass = duration <= 0f ? 0 : (int)Math.Min(Math.Floor(time / duration), _loops == Forever ? int.MaxValue : _loops - 1);
        double from = Math.Clamp(_time - (double)_pass * duration, 0d, duration);
        while (_pass != pass && !IsGone)
        {
            bool forward = pass > _pass;
            MoveInPass(from, forward ? duration : 0d, calls);
            _pass += forward ? 1 : -1;
            from = forward ? 0d : duration;
            if (_loopKind == LoopKind.Restart)
                Move(forward ? duration : 0d, from, calls: false);
        }
        _time = time;
        if (!IsGone)
            MoveInPass(from, time - (double)pass * duration, calls);
    }

    private void MoveInPass(double from, double to, bool calls)
    {
        if (_loopKind == LoopKind.BackAndForth && _pass % 2 == 1)
            Move(Duration - from, Duration - to, calls);
        else
            Move(from, to, calls);
    }
}
