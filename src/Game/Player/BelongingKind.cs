namespace Game.Player;

/// <summary>How one kind of the player's belongings is stored.</summary>
/// <param name="Start">The prefix of their names.</param>
/// <param name="Most">How many of each can be held.</param>
public sealed record BelongingKind(string Start, int Most)
{
    /// <summary>Returns whether an item with this name exists. If it is not set, every name with the prefix is valid.</summary>
    public Func<string, bool>? Exists { get; init; }

    public required Func<string, int> Held { get; init; }

    /// <summary>The parameters: name, amount, whether they were bought, and whether they are sent to the server immediately.</summary>
    public required Action<string, int, bool, bool> Give { get; init; }

    /// <summary>If it is not set, they cannot be taken away.</summary>
    public Action<string, int, bool>? Take { get; init; }
}
