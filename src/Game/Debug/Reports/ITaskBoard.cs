using System.Collections;

namespace Game.Debug;

/// <param name="List">The column in which it hangs.</param>
public sealed record BoardCard(string Title, string Description, string List, bool IsOnTop);

/// <summary>A board with lists of cards. It logs no address, header or body: the kept log is sent along.</summary>
public interface ITaskBoard
{
    /// <summary>Makes the lists that are missing. False: there is no such board, or no way to it.</summary>
    IEnumerator Open(string board, IReadOnlyList<string> lists, Action<bool> done);

    /// <summary>Passes on the card's id, with which files are attached to it; null when it could not be created.</summary>
    IEnumerator Upload(BoardCard card, Action<string?> done);

    IEnumerator Attach(string card, ReportFile file, Action<bool> done);
}
