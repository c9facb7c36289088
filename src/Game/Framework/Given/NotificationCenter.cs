// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
