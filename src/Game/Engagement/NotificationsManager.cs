using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>
/// Reminders, for example of finished jobs. Each has a number, which selects its text. Desktops cannot show messages from a game that is closed, so they appear
/// while it runs, and those that came due while it was closed are dropped. They wait until a stage, film or tutorial is over. All times are trusted time.
/// </summary>
public sealed class NotificationsManager : ExtendedBehaviour
{
    /// <summary>The wheel may be turned again.</summary>
    public const int Wheel = 2;

    /// <summary>All time keys are back.</summary>
    private const int StoryKeys = 1;

    private const int LastHourOfNight = 6;
    private const string SaveKey = "reminders";
    private const float LookSeconds = 1f;

    /// <summary>Pause after each reminder, so that several do not appear at once.</summary>
    private const float RestSeconds = 10f;

    private static readonly PerWorld<SortedDictionary<int, Reminder>> Planned =
        new(() => JsonRecord.Read<SortedDictionary<int, Reminder>>(PPManager.GetDeviceText(SaveKey)) ?? []);
    private static readonly PerWorld<AppCommon_Notifications> Texts =
        new(() => TableAsset.Load<AppCommon_Notifications>("AppCommon_Notifications") ?? new AppCommon_Notifications());

    /// <summary>The settings by which the player can switch them off.</summary>
    private static readonly Dictionary<int, string> Options = new()
    {
        [Wheel] = PPKey.bool_Option_bRouletteChallenge,
        [3] = PPKey.bool_Option_bMaximumTrash,
        [4] = PPKey.bool_Option_bAssistanceComplete,
    };

    private float _sinceLook;
    private bool _hasDroppedOld;

    /// <summary>Scheduled reminders.</summary>
    public static IReadOnlyDictionary<int, Reminder> Waiting => Planned.Value;

    /// <summary>The header is visible wherever nothing is playing that should not be covered.</summary>
    private static bool IsGoodMoment => Taps.Enabled && AppScene.HeaderMng is { MainUIGroup.ActiveInTree: true } && TutorialManager.tutorialNavi is null;

    /// <summary>Schedules a reminder, replacing the one with this number.</summary>
    public static void SetNotification(int id, DateTime at)
    {
        CancelNotification(id);
        if (!IsWanted(id, at))
            return;
        string text = Texts.Value.SODataBase.Find(row => row.CSVKey == Get_NotificationID(id))?.CSVValue ?? "";
        string[] parts = text.Split('@', 2);
        AddNotification(parts.Length == 2 ? parts[0] : AppInfo.ProductName, parts[^1], at, id);
    }

    public static void AddNotification(string title, string message, DateTime at, int id)
    {
        Planned.Value[id] = new Reminder(title, message, at);
        Save();
    }

    /// <param name="id">Negative for all.</param>
    public static void CancelNotification(int id)
    {
        if (id < 0)
            Planned.Value.Clear();
        else
            Planned.Value.Remove(id);
        Save();
    }

    /// <summary>Cancels those that the player has just switched off.</summary>
    public static void CancelUnwanted()
    {
        foreach ((int id, Reminder reminder) in Planned.Value.ToArray())
        {
            if (!IsWanted(id, reminder.At))
                CancelNotification(id);
        }
    }

    protected override void OnCreated() => StoryKeyManager.RefillChanged += allBack => SetNotification(StoryKeys, allBack);

    protected override void OnUpdate(float delta)
    {
        _sinceLook += delta;
        if (_sinceLook < LookSeconds)
            return;
        _sinceLook = 0f;
        if (TrustedNow.Value is not { } now)
            return;
        if (!_hasDroppedOld)
            DropOld(now);
        if (Planned.Value.Count == 0 || !IsGoodMoment || Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SceneBaseManager>() is not { } scene)
            return;
        foreach ((int id, Reminder reminder) in Planned.Value)
        {
            if (reminder.At > now)
                continue;
            CancelNotification(id);
            _sinceLook = -RestSeconds;
            scene.ShowNoticebar(reminder.Title, reminder.Message);
            return;
        }
    }

    private void DropOld(DateTime now)
    {
        _hasDroppedOld = true;
        foreach ((int id, Reminder reminder) in Planned.Value.ToArray())
        {
            if (reminder.At <= now)
                CancelNotification(id);
        }
    }

    private static void Save()
    {
        PPManager.SetDeviceText(SaveKey, JsonRecord.Write(Planned.Value));
        PPManager.SAVE();
    }

    private static string Get_NotificationID(int id) => $"notification_{id}";

    private static bool IsWanted(int id, DateTime at)
    {
        bool isQuietNight = TrustedNow.OnOwnClock(at).Hour <= LastHourOfNight && PPManager.GetBool(PPKey.bool_Option_bNights);
        return !isQuietNight && (!Options.TryGetValue(id, out string? option) || PPManager.GetBool(option));
    }

    public sealed record Reminder(string Title, string Message, DateTime At);
}

public sealed class AppCommon_Notifications : SODB_Manager<NotificationText>;

public sealed class NotificationText : SODBListManager
{
    public string CSVKey = "";

    /// <summary>Title and message, separated by '@'.</summary>
    public string CSVValue = "";
}
