namespace Game.MiniGame;

/// <summary>How something sounds in a place where people work.</summary>
/// <param name="Volume">A share of what the player has set.</param>
/// <param name="Loops">Once begun, it goes on until the place is left.</param>
/// <param name="Path">Where it lies, when it is not called like the event that tells it.</param>
public readonly record struct SpotSound(float Volume = SpotSound.Usual, bool Loops = false, string? Path = null)
{
    public const float Usual = 0.4f;
}
