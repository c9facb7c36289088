namespace Engine;

/// <summary>A clip as it is played on one track of a puppet.</summary>
public sealed class PuppetEntry
{
    private readonly Puppet _puppet;
    private float _time;
    private float _mixed;

    internal PuppetEntry(Puppet puppet, PuppetClip clip, string name, bool loops, float mixSeconds)
    {
        _puppet = puppet;
        Clip = clip;
        Name = name;
        Loops = loops;
        MixSeconds = mixSeconds;
    }

    /// <summary>Raised each time it reaches its end.</summary>
    public event Action<PuppetEntry>? Completed;

    /// <summary>Raised for each event of the clip.</summary>
    public event Action<PuppetEntry, PuppetEvent>? EventFired;

    public PuppetClip Clip { get; }

    /// <summary>The name that was requested, which may differ from the clip's own.</summary>
    public string Name { get; }

    /// <summary>If it is switched off while the clip plays, the current loop is the last.</summary>
    public bool Loops { get; set; }

    /// <summary>Seconds since the start of the clip. Setting it skips the events in between.</summary>
    public float Time
    {
        get => _time;
        set
        {
            _time = Math.Clamp(value, 0f, Clip.Seconds);
            IsComplete = false;
        }
    }

    public float TimeScale { get; set; } = 1f;

    /// <summary>How strongly it moves the puppet, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1f;

    /// <summary>Duration of the cross-fade from the clip before it.</summary>
    public float MixSeconds { get; set; }

    /// <summary>It rests at the end of its clip.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Another clip has taken its place.</summary>
    public bool IsOver { get; internal set; }

    /// <summary>What fades out under it.</summary>
    internal PuppetEntry? Before { get; set; }

    internal float Mix => _mixed >= MixSeconds ? 1f : _mixed / MixSeconds;

    /// <summary>Jumps to the end of the clip, which it then reaches in the next frame.</summary>
    public void GoToEnd() => Time = Clip.Seconds;

    /// <summary>Advances, at most to the end of the clip. Returns the time that was left over, or less than 0 if the end was not reached.</summary>
    internal float Advance(float seconds)
    {
        if (IsComplete)
            return -1f;
        float from = _time;
        float to = from + seconds;
        bool ends = to >= Clip.Seconds;
        _time = ends ? Clip.Seconds : to;
        foreach (PuppetEvent fired in Clip.Events)
        {
            if (fired.Time < from || fired.Time >= to && !ends)
                continue;
            EventFired?.Invoke(this, fired);
            _puppet.RaiseEvent(this, fired);
            if (IsOver)
                return -1f;
        }
        if (!ends)
            return -1f;
        IsComplete = true;
        Completed?.Invoke(this);
        _puppet.Complete(this);
        return to - Clip.Seconds;
    }

    /// <summary>Starts the next loop, this many seconds after its start.</summary>
    internal void Repeat(float late)
    {
        Time = 0f;
        Advance(late % Clip.Seconds);
    }

    /// <summary>Fades in over the clip before it, which goes on without events until it is covered.</summary>
    internal void FadeIn(float seconds)
    {
        _mixed += seconds;
        if (Mix >= 1f)
            Before = null;
        if (Before is not { } before)
            return;
        float time = before._time + seconds * before.TimeScale;
        before._time = before.Loops && before.Clip.Seconds > 0f ? time % before.Clip.Seconds : MathF.Min(time, before.Clip.Seconds);
        before.FadeIn(seconds);
    }
}
