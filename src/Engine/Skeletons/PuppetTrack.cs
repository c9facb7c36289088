namespace Engine;

/// <summary>One clip after another: what plays, what fades out under it, and what waits.</summary>
internal sealed class PuppetTrack
{
    /// <summary>An empty clip that fades in to end a track.</summary>
    private static readonly PuppetClip Nothing = new("", 0f, []);

    private readonly Queue<PuppetEntry> _waiting = new();
    private PuppetEntry? _top;

    public PuppetEntry? Now => _top?.Clip == Nothing ? null : _top;

    public static PuppetEntry End(Puppet puppet, float mixSeconds) => new(puppet, Nothing, "", loops: false, mixSeconds);

    public void Play(PuppetEntry entry)
    {
        _waiting.Clear();
        Begin(entry);
    }

    public void Add(PuppetEntry entry)
    {
        if (Now is null or { IsComplete: true })
            Begin(entry);
        else
            _waiting.Enqueue(entry);
    }

    public void Step(float seconds)
    {
        if (_top is not { } entry)
            return;
        entry.FadeIn(seconds);
        float left = entry.Advance(seconds * entry.TimeScale);
        if (_top != entry)                                      // a listener plays something else
            return;
        if (left >= 0f && _waiting.TryDequeue(out PuppetEntry? next))
            Begin(next);
        else if (left >= 0f && entry.Loops && entry.Clip.Seconds > 0f)
            entry.Repeat(left);
        else if (entry.Clip == Nothing && entry.Mix >= 1f)
            _top = null;
    }

    /// <summary>Applies the track to the channels. The visible parts change at once, without a fade.</summary>
    /// <param name="below">Buffer for the pose of the lower tracks.</param>
    /// <param name="own">Buffer for the pose of a single clip.</param>
    public void Pose(Span<float> channels, Span<int> seen, Span<float> below, Span<float> own)
    {
        if (_top is null)
            return;
        channels.CopyTo(below);
        Blend(_top, channels, below, own);
        _top.Clip.Choose(_top.Time, seen);
    }

    private static void Blend(PuppetEntry entry, Span<float> channels, ReadOnlySpan<float> below, Span<float> own)
    {
        float mix = entry.Mix;
        if (mix >= 1f)
        {
            entry.Clip.Pose(entry.Time, entry.Alpha, channels);
            return;
        }
        if (entry.Before is { } before)
            Blend(before, channels, below, own);
        below.CopyTo(own);
        entry.Clip.Pose(entry.Time, entry.Alpha, own);
        for (int i = 0; i < channels.Length; i++)
            channels[i] = float.Lerp(channels[i], own[i], mix);
    }

    private void Begin(PuppetEntry entry)
    {
        if (_top is not null)
            _top.IsOver = true;
        entry.Before = _top;
        _top = entry;
    }
}
