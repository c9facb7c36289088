namespace Engine;

/// <summary>An effect on one sound, such as an echo. Each sound needs its own instance.</summary>
public abstract class AudioFilter
{
    /// <summary>How long it goes on when the sound is over.</summary>
    public abstract float TailSeconds { get; }

    /// <summary>Processes interleaved stereo samples, at <see cref="Mixer.Rate"/> frames per second.</summary>
    public abstract void Process(Span<float> buffer);
}
