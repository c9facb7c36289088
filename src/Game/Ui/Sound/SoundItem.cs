namespace Game.Ui;

/// <summary>The settings with which a name is played.</summary>
public sealed class SoundItem(string name, SoundClip clip)
{
    public string Name { get; } = name;

    public SoundClip Clip { get; } = clip;

    public float Volume { get; set; } = 1f;

    /// <summary>How often it is played; <see cref="PlayingSound.Forever"/> repeats it endlessly.</summary>
    public int Loops { get; set; } = 1;
}
