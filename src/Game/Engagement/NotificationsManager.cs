using Game.Framework;

namespace Game.Engagement;

/// <summary>Messages that reach the player while the game is closed. Each has a number, and a text of that number.</summary>
public static class NotificationsManager
{
    private static readonly PerWorld<SortedDictionary<int, DateTime>> Planned = new(() => []);

    /// <summary>Plans a message, in the place of the one that had this number.</summary>
    public static void SetNotification(int id, DateTime at)
    {
        if (Planned.Value.TryGetValue(id, out DateTime known) && known == at)
            return;
        Planned.Value[id] = at;
        TellDevice();
    }

    public static void CancelNotification(int id)
    {
        if (Planned.Value.Remove(id))
            TellDevice();
    }

    private static void TellDevice()
    {
        Device.Current.ForgetNotifications();
        foreach ((int id, DateTime at) in Planned.Value)
        {
            if (GlobalText.Find_Common($"notification_{id}")?.Split('\n') is [var title, .. var text])
                Device.Current.Notify(title, string.Join('\n', text), at);
        }
    }
}
