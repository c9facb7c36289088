// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework.Util;

public static class EventExt
{
    /// <summary>Makes this the only thing that a press does.</summary>
    public static void SetListener(this Button button, Action call)
    {
        button.RemoveAllListeners();
        button.Clicked += call;
    }
}
