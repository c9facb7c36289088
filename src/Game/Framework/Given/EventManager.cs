// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public sealed partial class EventManager
{
    public void SetUnityAnalytics(string name, string parameter, int value) => AnalyticsManager.SetAnalytics(name, parameter, value);
}
