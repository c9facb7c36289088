namespace Engine;

/// <summary>A <see cref="Graphic"/> with text that a player can read.</summary>
public interface IReadable
{
    /// <summary>What can be read of it now.</summary>
    string Words { get; }
}
