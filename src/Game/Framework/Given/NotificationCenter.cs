// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public sealed partial class NotificationCenter
{
    public void RemoveObserver(Action<object?> listener)
    {
        foreach (List<Action<object?>> listeners in _notifies.Values)
            listeners.Remove(listener);
    }

    public void RemoveAllObservers() => _notifies.Clear();
}
