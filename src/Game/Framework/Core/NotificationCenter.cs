namespace Game.Framework;

/// <summary>
/// Lets parts of the game talk by the names of events without knowing each other. Registrations outlive scenes, so every listener removes
/// itself when it is destroyed.
/// </summary>
public sealed partial class NotificationCenter : Component
{
    private static readonly Singleton<NotificationCenter> One = new();

    private readonly Dictionary<string, List<Action<object?>>> _notifies = new(StringComparer.Ordinal);

    public static NotificationCenter? Instance => One.Instance;

    /// <summary>The same method of the same object counts once under a name.</summary>
    public void AddObserver(string eventName, Action<object?> listener)
    {
        if (string.IsNullOrEmpty(eventName))
            return;
        if (!_notifies.TryGetValue(eventName, out List<Action<object?>>? listeners))
            _notifies.Add(eventName, listeners = []);
        if (!listeners.Contains(listener))
            listeners.Add(listener);
    }

    public void RemoveObserver(string eventName, Action<object?> listener)
    {
        if (string.IsNullOrEmpty(eventName) || !_notifies.TryGetValue(eventName, out List<Action<object?>>? listeners))
            return;
        listeners.Remove(listener);
        if (listeners.Count == 0)
            _notifies.Remove(eventName);
    }

    /// <summary>Calls the newest listener first. The list is looked up again for each, so one may leave while it is called.</summary>
    public void PostNotification(string eventName, object? data = null)
    {
        if (string.IsNullOrEmpty(eventName) || !_notifies.TryGetValue(eventName, out List<Action<object?>>? listeners))
            return;
        for (int i = listeners.Count - 1; i >= 0; i--)
        {
            if (_notifies.TryGetValue(eventName, out List<Action<object?>>? now) && i < now.Count)
                now[i](data);
        }
    }

    protected override void OnCreated() => One.Claim(this);
}
