namespace Engine;

/// <summary>A clip as it is played on one track of a puppet.</summary>
public sealed class PuppetEntry
{
    internal PuppetEntry(PuppetClip clip, string name, bool loops)
    {
        Clip = clip;
        Name = name;
        Loops = loops;
    }

    public PuppetClip Clip { get; }

    /// <summary>As it was asked for, which may be another name than the clip's own.</summary>
    public string Name { get; }

    public bool Loops { get; set; }

    /// <summary>Seconds since its begin, over all loops.</summary>
    public float Time { get; set; }

    public float TimeScale { get; set; } = 1f;

    /// <summary>How strongly it moves the puppet, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1f;

    /// <summary>How long the clip before it fades into it.</summary>
    public float MixSeconds { get; set; }

    /// <summary>It has reached its end at least once.</summary>
    public bool IsComplete => Time >= Clip.Seconds;

    /// <summary>Another clip has taken its place.</summary>
    public bool IsOver { get; internal set; }

    /// <summary>Told each time it reaches its end.</summary>
    public event Action<PuppetEntry>? Completed;

    /// <summary>Told for each event of the clip.</summary>
    public event Action<PuppetEntry, PuppetEvent>? Told;

    internal float MixedSeconds { get; set; }

    /// <summary>What fades out under it; null once that is over.</summary>
    internal PuppetEntry? Before { get; set; }

    internal float Mix => MixSeconds <= 0f ? 1f : Math.Clamp(MixedSeconds / MixSeconds, 0f, 1f);

    internal float TimeInClip => Clip.Seconds <= 0f ? 0f : Loops ? Time % Clip.Seconds : MathF.Min(Time, Clip.Seconds);

    /// <summary>Jumps to the end of the clip, where it stays or begins anew.</summary>
    public void GoToEnd() => Time = MathF.Max(Time, Clip.Seconds);

    internal void Complete() => Completed?.Invoke(this);

    internal void Tell(PuppetEvent told) => Told?.Invoke(this, told);
}
