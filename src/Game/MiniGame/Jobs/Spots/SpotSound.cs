namespace Game.MiniGame;

/// <summary>How a sound is played at a workplace.</summary>
/// <param name="Volume">Relative to the player's setting.</param>
/// <param name="Loops">If true, it repeats until the player leaves the workplace.</param>
/// <param name="Path">Its path, if its name differs from the event's.</param>
public sealed record SpotSound(float Volume = SpotSound.Usual, bool Loops = false, string? Path = null)
{
    public const float Usual = 0.4f;
}
