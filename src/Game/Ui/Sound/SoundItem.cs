namespace Game.Ui;

/// <summary>How a name sounds whenever it is played.</summary>
public sealed class SoundItem(string name, Engine.Clip clip)
{
    public string Name { get; } = name;

    public Engine.Clip Clip { get; } = clip;

    public float Volume { get; set; } = 1f;

    /// <summary>How often it is heard; <see cref="PlayingSound.Forever"/> has no end.</summary>
    public int Loops { get; set; } = 1;
}
