// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class EventExt
{
    /// <summary>Replaces all listeners of the button by this one.</summary>
    public static void SetListener(this Button button, Action call)
    {
        button.RemoveAllListeners();
        button.Clicked += call;
    }
}
