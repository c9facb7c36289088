namespace Game.Player;

/// <summary>How one kind of the player's belongings is stored.</summary>
/// <param name="Start">The prefix of their names.</param>
/// <param name="Most">How many of each can be held.</param>
public sealed record BelongingKind(string Start, int Most)
{
    /// <summary>Whether there is a thing of this name; without it, any that begins so.</summary>
    public Func<string, bool>? Knows { get; init; }

    public required Func<string, int> Held { get; init; }

    /// <summary>Its name, how many, whether they were bought, and whether the server is told at once.</summary>
    public required Action<string, int, bool, bool> Give { get; init; }

    /// <summary>Without it they cannot be taken away.</summary>
    public Action<string, int, bool>? Take { get; init; }
}
