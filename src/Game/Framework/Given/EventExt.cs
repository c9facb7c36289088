// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class EventExt
{
    /// <inheritdoc cref="Button.SetListener"/>
    public static void SetListener(Button button, Action call) => button.SetListener(call);
}
