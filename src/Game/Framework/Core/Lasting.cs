using System.Collections;

namespace Game.Framework;

/// <summary>For things that would otherwise never end: a looping sound, an effect on the whole picture, slowed-down music.</summary>
public static class Lasting
{
    private static readonly IWait Never = Waits.Until(static () => false);

    /// <summary>
    /// Calls <paramref name="end"/> when the owner is hidden or destroyed, or its scene closed; or earlier, when the returned routine is stopped. If the owner
    /// is not visible, it is called at once.
    /// </summary>
    /// <param name="isOver">A condition that ends it earlier.</param>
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
