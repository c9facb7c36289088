namespace Game.Framework;

/// <summary>Records what players do (analytics). No code reads it back or waits for it.</summary>
public sealed partial class EventManager : Component
{
    private static readonly PerWorld<EventManager?> Here = new();

    // Set by the scene file: "1_1=a1b2c3", the token under which the start or the end of a stage is counted
    public string[] StartTokens = [];
    public string[] ClearTokens = [];

    public static EventManager? Instance => Here.Value.Exists() ? Here.Value : null;

    public void FirebaseLogEvent(string name, params (string Name, object Value)[] parameters) => AnalyticsManager.Record(new AnalyticsEvent(name, parameters));

    /// <summary>Counts an event by its token.</summary>
    public void PushEvent(string token, string transactionId = "") => AnalyticsManager.Record(new AnalyticsEvent("count", ("token", token)));

    public void GameStartEvent(string stage) => Count(StartTokens, stage.ToUpperInvariant());

    public void GameClearEvent(string stage) => Count(ClearTokens, stage);

    protected override void OnCreated() => Here.Value = this;

    private void Count(string[] tokens, string stage)
    {
        if (Array.Find(tokens, token => token.StartsWith($"{stage}=", StringComparison.Ordinal)) is { } token)
            PushEvent(token[(stage.Length + 1)..]);
    }
}
