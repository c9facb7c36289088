namespace Game.Ui;

/// <summary>A sound that was started. Routines can wait for its end.</summary>
public sealed class SoundHandle(SoundItem item, SoundCategory category, PlayingSound playing) : IWait
{
    /// <summary>The name under which it was played.</summary>
    public string AudioID => Item.Name;

    public SoundItem Item { get; } = item;

    public SoundCategory Category { get; } = category;

    /// <summary>In seconds.</summary>
    public float ClipLength => playing.Clip.Seconds;

    public bool IsPlaying => !playing.IsOver && !playing.IsPaused && !playing.IsWaiting;

    public bool IsOver => playing.IsOver;

    /// <summary>How loud the clip is at the current position, from 0 to 1, regardless of the volume.</summary>
    public float Loudness => playing.Loudness;

    /// <summary>Its own volume, without the player's setting.</summary>
    public float VolumeItem { get => playing.Volume; set => playing.Volume = value; }

    /// <summary>Its volume multiplied by the player's setting for its category.</summary>
    public float Volume
    {
        get => VolumeItem * Category.Volume;
        set => VolumeItem = Category.Volume > 0f ? value / Category.Volume : value;
    }

    /// <summary>How many more times it plays.</summary>
    public int Loops { get => playing.Loops; set => playing.Loops = value; }

    public float Pitch { get => playing.Pitch; set => playing.Pitch = value; }

    /// <summary>An echo or reverb; null for none.</summary>
    public AudioFilter? Filter { get => playing.Filter; set => playing.Filter = value; }

    public void Stop(float fadeSeconds = 0f) => playing.Stop(fadeSeconds);

    public void Pause(float fadeSeconds = 0f) => playing.Pause(fadeSeconds);

    public void Resume(float fadeSeconds = 0f) => playing.Resume(fadeSeconds);
}
