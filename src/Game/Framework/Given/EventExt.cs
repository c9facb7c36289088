// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
