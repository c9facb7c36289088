// These members work, but the game itself does not call them.

namespace Game.Framework;

public sealed partial class EventManager
{
    public void SetUnityAnalytics(string name, string parameter, int value) => AnalyticsManager.SetAnalytics(name, parameter, value);
}
