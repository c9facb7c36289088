namespace Engine;

/// <summary>What the place around a sound adds to it. One that plays needs a room of its own.</summary>
public abstract class AudioFilter
{
    /// <summary>How long the place still answers when the sound is over.</summary>
    public abstract float TailSeconds { get; }

    /// <summary>Adds the answer to the samples of both ears, which stand in turn. Takes <see cref="Mixer.Rate"/> frames for a second.</summary>
    public abstract void Process(Span<float> buffer);
}
