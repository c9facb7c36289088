namespace Engine;

/// <summary>A clip that plays. A routine can wait for its end; whoever keeps it can change all that is heard while it is heard.</summary>
public sealed partial class PlayingSound : IWait
{
    public const int Forever = -1;

    internal PlayingSound(Clip clip, SoundKind kind, PlayingSound? before = null)
    {
        Clip = clip.NextTake();
        Kind = kind;
        Name = clip.Name;
        _before = before;
        Loops = 1;
    }

    public Clip Clip { get; }

    public SoundKind Kind { get; }

    /// <summary>What the game calls it; the clip's name unless it says otherwise.</summary>
    public string Name { get; set; }

    public float Volume { get; set; } = 1f;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch { get; set; } = 1f;

    /// <summary>How often it is still to be heard, this time included; <see cref="Forever"/> has no end.</summary>
    public int Loops
    {
        get => _end == long.MaxValue ? Forever : (int)Math.Ceiling((_end - _place) / Clip.Frames);
        set => _end = value < 0 ? long.MaxValue : ((long)_place / Clip.Frames + value) * Clip.Frames;
    }

    /// <summary>Seconds from the clip's begin.</summary>
    public float Position
    {
        get => IsOver ? Clip.Seconds : (float)(_place % Clip.Frames / Clip.Rate);
        set => Interlocked.Exchange(ref _jump, Math.Clamp(value, 0f, Clip.Seconds) * Clip.Rate);
    }

    /// <summary>The place that it seems to be in; null is the bare sound.</summary>
    public AudioFilter? Filter { get; set; }

    public bool IsPaused => _fade.End == FadeEnd.Pause;

    /// <summary>Another sound ends first.</summary>
    public bool IsWaiting => _before is not null;

    public bool IsOver => _isDone || _isCut;

    /// <summary>How loud the clip is at the moment that is heard, from 0 to 1, whatever the volume: a mouth moves by it.</summary>
    public float Loudness => IsOver || IsPaused || IsWaiting ? 0f : Clip.LoudnessAt(Position);

    public void Stop(float fadeSeconds = 0f)
    {
        _isCut |= fadeSeconds <= 0f || _before is not null || _level == 0f;
        _fade = Fade.Out(fadeSeconds, FadeEnd.Stop);
    }

    public void Pause(float fadeSeconds = 0f)
    {
        if (_fade.End != FadeEnd.Stop)
            _fade = Fade.Out(fadeSeconds, FadeEnd.Pause);
    }

    public void Resume(float fadeSeconds = 0f)
    {
        if (_fade.End != FadeEnd.Stop)
            _fade = Fade.In(fadeSeconds);
    }
}
