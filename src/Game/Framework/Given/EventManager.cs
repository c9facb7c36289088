// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public sealed partial class EventManager
{
    public void SetUnityAnalytics(string name, string parameter, int value) => AnalyticsManager.SetAnalytics(name, parameter, value);
}
