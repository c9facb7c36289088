namespace Game.Framework;

/// <summary>What the game would tell its makers about play. It stays on this machine, in memory.</summary>
public static class AnalyticsManager
{
    private const int Most = 1000;

    private static readonly PerWorld<Queue<AnalyticsEvent>> Here = new(() => new Queue<AnalyticsEvent>());

    public static IReadOnlyCollection<AnalyticsEvent> Sent => Here.Value;

    /// <summary>An event with one number; without a name for it, without.</summary>
    public static void SetAnalytics(string mainTarget, string subTarget, int value)
    {
        if (Here.Value.Count == Most)
            Here.Value.Dequeue();
        Here.Value.Enqueue(new AnalyticsEvent(mainTarget, subTarget, subTarget == "" ? null : value));
    }
}

public sealed record AnalyticsEvent(string Name, string Parameter, int? Value);
