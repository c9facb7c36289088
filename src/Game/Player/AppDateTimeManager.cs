using Game.Framework;
using Game.Framework.Util;

namespace Game.Player;

/// <summary>Refills the story keys when the trusted time says that they are due, whatever scene is open.</summary>
public sealed class AppDateTimeManager : Component
{
    private static readonly Singleton<AppDateTimeManager> One = new();
    private static readonly PerWorld<(DateTime? Due, int TimeKeys)> Here = new();

    private bool _hasTrustedTime;

    /// <summary>When the next key is due; null if none is missing.</summary>
    public static DateTime? StoryKeyRecoveryTime => Here.Value.Due;

    /// <summary>The number of time keys at the last check.</summary>
    public static int StoryTimeKeyValue => Here.Value.TimeKeys;

    public static void SetRecoveryTime(json_StoryKey? record = null)
    {
        record ??= StoryKeyManager.GetStoryKey;
        Here.Value = (new KeyRefill(record.TimeKey, record.TimeCount.ToDateTimeFormat(PPManager.DateText)).Due, record.TimeKey);
    }

    public static void CheckTheStoryKeyTime()
    {
        if (TrustedNow.Value is not { } now || StoryKeyRecoveryTime is not { } due || now <= due)
            return;
        StoryKeyManager.StoryKeyUpdate_Time(now, 0, report: true);
        SetRecoveryTime();
    }

    protected override void OnCreated()
    {
        if (One.Claim(this))
            Beginnings.Moved += () => SetRecoveryTime();
    }

    protected override void OnStart() => StoryKeyManager.StoryKeyInit_Time();

    protected override void OnUpdate(float delta)
    {
        if (!_hasTrustedTime && TrustedNow.Value is not null)
        {
            _hasTrustedTime = true;
            SetRecoveryTime();
        }
        CheckTheStoryKeyTime();
    }
}
