namespace Game.Player;

/// <summary>Where one kind of the player's things is counted.</summary>
/// <param name="Start">How their names begin.</param>
/// <param name="Most">So many of each can be held.</param>
public sealed record BelongingKind(string Start, int Most)
{
    /// <summary>Whether there is a thing of this name; without it, any that begins so.</summary>
    public Func<string, bool>? Knows { get; init; }

    public required Func<string, int> Held { get; init; }

    /// <summary>Its name, how many, whether they were bought, and whether the server is told at once.</summary>
    public required Action<string, int, bool, bool> Give { get; init; }

    /// <summary>Without it nobody takes them away again.</summary>
    public Action<string, int, bool>? Take { get; init; }
}
