namespace Game.Framework;

/// <summary>
/// Lets parts of the game communicate by named events without knowing each other. Registrations outlive scenes, so every listener must remove itself when it is
/// destroyed.
/// </summary>
public sealed partial class NotificationCenter : Component
{
    private static readonly Singleton<NotificationCenter> One = new();

    private readonly Dictionary<string, List<Action<object?>>> _notifies = new(StringComparer.Ordinal);

    public static NotificationCenter? Instance => One.Instance;

    /// <summary>If the same method of the same object is added twice under a name, it is still called once.</summary>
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

    /// <summary>Calls the newest listener first. A listener may remove itself while it is being called.</summary>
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
