using System.Collections;

namespace Game.Framework;

/// <summary>What somebody begins and nobody else ends: a sound that goes round, a look of the whole picture, a music that runs slower.</summary>
public static class Lasting
{
    private static readonly IWait Never = Waits.Until(static () => false);

    /// <summary>
    /// Ends it with its owner, be he hidden, gone, or left with his scene. Who stops the answer ends it before that. An owner who is not seen ends it at once.
    /// </summary>
    /// <param name="isOver">It may also come to its end by itself.</param>
    public static Routine EndWith(this Component owner, Action end, IWait? isOver = null)
    {
        bool isSeen = owner.IsLive;
        Routine lasting = owner.Run(GoOn(isOver ?? Never, end));
        if (!isSeen)
            end();
        return lasting;
    }

    private static IEnumerator GoOn(IWait isOver, Action end)
    {
        try
        {
            yield return isOver;
        }
        finally
        {
            end();
        }
    }
}
