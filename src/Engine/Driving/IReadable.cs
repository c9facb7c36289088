namespace Engine;

/// <summary>Something with words on it that a player can read; a <see cref="Graphic"/>, so it is known whether it can be seen.</summary>
public interface IReadable
{
    /// <summary>What can be read of it now.</summary>
    string Words { get; }
}
