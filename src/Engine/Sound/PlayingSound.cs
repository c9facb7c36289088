namespace Engine;

/// <summary>A clip that is playing. A routine can wait for its end; volume, pitch and the rest can be changed while it plays.</summary>
public sealed partial class PlayingSound : IWait
{
    public const int Forever = -1;

    internal PlayingSound(SoundClip clip, SoundKind kind, PlayingSound? before = null)
    {
        Clip = clip.NextTake();
        Kind = kind;
        Name = clip.Name;
        _before = before;
        Loops = 1;
    }

    public SoundClip Clip { get; }

    public SoundKind Kind { get; }

    /// <summary>A name that the game can set; the clip's name otherwise.</summary>
    public string Name { get; set; }

    public float Volume { get; set; } = 1f;

    /// <summary>2 is an octave higher and twice as fast.</summary>
    public float Pitch { get; set; } = 1f;

    /// <summary>How many more times it plays, including this one; <see cref="Forever"/> for endlessly.</summary>
    public int Loops
    {
        get => _end == long.MaxValue ? Forever : (int)Math.Ceiling((_end - _place) / Clip.Frames);
        set => _end = value < 0 ? long.MaxValue : ((long)_place / Clip.Frames + value) * Clip.Frames;
    }

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position
    {
        get => IsOver ? Clip.Seconds : (float)(_place % Clip.Frames / Clip.Rate);
        set => Interlocked.Exchange(ref _jump, Math.Clamp(value, 0f, Clip.Seconds) * Clip.Rate);
    }

    /// <summary>An echo or reverb; null for the dry sound.</summary>
    public AudioFilter? Filter { get; set; }

    public bool IsPaused => _fade.End == FadeEnd.Pause;

    /// <summary>It waits for another sound to end.</summary>
    public bool IsWaiting => _before is not null;

    public bool IsOver => _isDone || _isCut;

    /// <summary>How loud the clip is at the current position, from 0 to 1, whatever the volume. Mouths move by it.</summary>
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
