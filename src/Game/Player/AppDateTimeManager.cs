using Game.Framework;
using Game.Framework.Util;

namespace Game.Player;

/// <summary>Watches the trusted time, whatever scene is open, and brings back the story keys that are due.</summary>
public sealed class AppDateTimeManager : Component
{
    private static readonly Singleton<AppDateTimeManager> One = new();
    private static readonly PerWorld<(DateTime? Due, int TimeKeys)> Here = new();

    private bool _knowsTime;

    /// <summary>When the next one is due; null while none is missing.</summary>
    public static DateTime? StoryKeyRecoveryTime => Here.Value.Due;

    /// <summary>The time keys as last seen.</summary>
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
        if (!_knowsTime && TrustedNow.Value is not null)
        {
            _knowsTime = true;
            SetRecoveryTime();
        }
        CheckTheStoryKeyTime();
    }
}
