namespace Game.MiniGame;

/// <summary>How something sounds in a place where people work.</summary>
/// <param name="Volume">Relative to the volume that the player has set.</param>
/// <param name="Loops">Once started, it repeats until the place is left.</param>
/// <param name="Path">Its path, if it is not named like its event.</param>
public readonly record struct SpotSound(float Volume = SpotSound.Usual, bool Loops = false, string? Path = null)
{
    public const float Usual = 0.4f;
}
