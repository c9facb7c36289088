// These members work, but the game itself does not call them.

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
