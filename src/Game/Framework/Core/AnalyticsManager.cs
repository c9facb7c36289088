namespace Game.Framework;

/// <summary>Analytics: records how the game is used. The events stay in memory on this machine.</summary>
public static class AnalyticsManager
{
    private const int Most = 1000;

    private static readonly PerWorld<Queue<AnalyticsEvent>> Here = new(() => new Queue<AnalyticsEvent>());

    public static IReadOnlyCollection<AnalyticsEvent> Sent => Here.Value;

    /// <summary>Records an event with one number. Without a name for it, the number is left out.</summary>
    public static void SetAnalytics(string mainTarget, string subTarget, int value) =>
        Record(subTarget == "" ? new AnalyticsEvent(mainTarget) : new AnalyticsEvent(mainTarget, (subTarget, value)));

    internal static void Record(AnalyticsEvent analyticsEvent)
    {
        if (Here.Value.Count == Most)
            Here.Value.Dequeue();
        Here.Value.Enqueue(analyticsEvent);
    }
}

public sealed class AnalyticsEvent(string name, params (string Name, object Value)[] parameters)
{
    public string Name => name;

    public IReadOnlyList<(string Name, object Value)> Parameters => parameters;

    public override string ToString() => string.Join(" ", [name, .. parameters.Select(parameter => $"{parameter.Name}={parameter.Value}")]);
}
