using System.Collections;

namespace Game.Debug;

/// <param name="List">The list that gets the card.</param>
public sealed record BoardCard(string Title, string Description, string List, bool IsOnTop);

/// <summary>A board with lists of cards. Implementations must not log any address, header or body, because the log itself is sent with reports.</summary>
public interface ITaskBoard
{
    /// <summary>Creates the missing lists. Calls back with false if there is no such board, or if it cannot be reached.</summary>
    IEnumerator Open(string board, IReadOnlyList<string> lists, Action<bool> done);

    /// <summary>Calls back with the card's id, which is needed to attach files, or with null if the card could not be created.</summary>
    IEnumerator Upload(BoardCard card, Action<string?> done);

    IEnumerator Attach(string card, ReportFile file, Action<bool> done);
}
