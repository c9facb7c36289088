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

    /// <summary>Told each time it reaches its end.</summary>
    public event Action<PuppetEntry>? Completed;

    /// <summary>Told for each event of the clip.</summary>
    public event Action<PuppetEntry, PuppetEvent>? EventFired;

    public PuppetClip Clip { get; }

    /// <summary>As it was asked for, which may be another name than the clip's own.</summary>
    public string Name { get; }

    /// <summary>Switched off while it plays, the present round is the last.</summary>
    public bool Loops { get; set; }

    /// <summary>Seconds since the begin of the clip. Events that are passed over in this way are not told.</summary>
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

    /// <summary>How long the clip before it fades into it.</summary>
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

    /// <summary>Goes on to the end of the clip at most, and answers by how much it would have passed it; less than 0 when it did not get there.</summary>
    internal float Advance(float seconds)
    {
        if (IsComplete)
            return -1f;
        float from = _time;
        float to = from + seconds;
        bool ends = to >= Clip.Seconds;
        _time = ends ? Clip.Seconds : to;
        foreach (PuppetEvent told in Clip.Events)
        {
            if (told.Time < from || told.Time >= to && !ends)
                continue;
            EventFired?.Invoke(this, told);
            _puppet.Tell(this, told);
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

    /// <summary>Begins the next round, so far after its start.</summary>
    internal void Repeat(float late)
    {
        Time = 0f;
        Advance(late % Clip.Seconds);
    }

    /// <summary>Comes in over what is before it, which moves on silently until it is covered.</summary>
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
