// These members work, but the game itself does not call them.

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
