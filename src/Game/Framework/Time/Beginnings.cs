using System.Text.RegularExpressions;
using Game.Framework.Util;

namespace Game.Framework;

/// <summary>
/// Saved start times. If the device's date was ahead for a while and is correct again, they lie in the future. Then all of them are shifted back together: the
/// latest becomes now, and whatever was counting continues.
/// </summary>
public static partial class Beginnings
{
    /// <summary>Smaller differences are inaccuracy of the clock.</summary>
    private static readonly TimeSpan Least = TimeSpan.FromMinutes(1);

    /// <summary>
    /// Saved values that contain a start time: the prefix of the key, and the index of the start time among the dates in the value. The dates after it depend
    /// on it.
    /// </summary>
    private static readonly (string Name, int Date)[] Values =
    [
        (PPKey.string_UserCreate_Time, 0), (PPKey.string_DailyMission_ResetDate, 0), (PPKey.string_DailyItem_ResetDate, 0),
        (PPKey.string_LoginBonus_DateReceived, 0), ("string_LoginBonus_Campaign", 2),       // the first two are the first and the last day of the campaign
        ("json_StoryKey", 0), (PPKey.json_TapJob_Mining, 0), (PPKey.json_StoreData(""), 0),
        ("json_TimeJob_Playing_", 0), (PPKey.json_TimeJob_SpotData(""), 0),
    ];

    /// <summary>
    /// Start times of offers. After a maintenance they can rightly lie in the future. They are shifted with the others, but on their own do not prove that the
    /// date was wrong.
    /// </summary>
    private static readonly string[] Offers = [PPKey.string_UserCreate_Time, PPKey.json_StoreData("")];

    private static readonly PerWorld<Action?> Listeners = new();

    /// <summary>Raised after start times were shifted: code that counts from one of them must read it again.</summary>
    public static event Action? Moved { add => Listeners.Value += value; remove => Listeners.Value -= value; }

    /// <summary>Shifts them back if one lies in the future.</summary>
    public static void MoveBack(DateTime now)
    {
        (string Key, Match Date)[] late = [.. PPManager.Keys.Select(key => (Key: key, Date: BeginningIn(key))).Where(begun => Read(begun.Date) > now + Least)!];
        if (late.Where(begun => !IsOffer(begun.Key)).Max(begun => Read(begun.Date)) is not { } last)
            return;
        TimeSpan ahead = last - now;
        PPManager.TogetherForGood(() =>
        {
            foreach ((string key, Match first) in late)
                PPManager.SetString(key, DateIn().Replace(PPManager.GetString(key), date => date.Index < first.Index ? date.Value : Earlier(date, ahead)));
        });
        Listeners.Value?.Invoke();
    }

    private static bool IsOffer(string key) => Array.Exists(Offers, name => key.StartsWith(name, StringComparison.Ordinal));

    private static Match? BeginningIn(string key)
    {
        foreach ((string name, int date) in Values)
        {
            if (key.StartsWith(name, StringComparison.Ordinal))
                return DateIn().Matches(PPManager.GetString(key)).ElementAtOrDefault(date);
        }
        return null;
    }

    private static DateTime? Read(Match? date) => date?.Value.ToDateTimeFormat(FormOf(date));

    private static string Earlier(Match date, TimeSpan by) => Read(date) is { } time ? (time - by).ToStringFormat(FormOf(date)) : date.Value;

    private static string FormOf(Match date) => date.Value.Contains('.', StringComparison.Ordinal) ? PPManager.DateText : GlobalData.DataTimeJPFormat;

    [GeneratedRegex(@"\d+/\d+/\d+ \d+:\d+:\d+(\.\d+)?")]
    private static partial Regex DateIn();
}
