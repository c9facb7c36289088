namespace Game.Framework;

/// <summary>
/// The game's day. It starts with the first change of scenes after five in the morning of the trusted time. Anything that is reset daily registers here.
/// </summary>
public static class GameDay
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>Raised when a day has started: whatever shows something daily must refresh it.</summary>
    public static event Action? Begun { add => Here.Value.Begun += value; remove => Here.Value.Begun -= value; }

    /// <summary>Registers something that is reset each day.</summary>
    /// <param name="key">The date of the last reset is saved under this key, together with everything that the action saves.</param>
    public static void EachDay(string key, Action begin) => Here.Value.Daily[key] = begin;

    /// <summary>The first start of a day after this moment.</summary>
    public static DateTime NextTurn(DateTime after)
    {
        DateTime turn = after.Date.AddHours(GlobalData.DayChangeTime);
        return after < turn ? turn : turn.AddDays(1);
    }

    /// <summary>True if a day has started since the time that is saved under this key, or if none is saved.</summary>
    public static bool CheckResetDate(string key, DateTime now) => PPManager.GetDataTime(key) is not { } last || now >= NextTurn(last);

    /// <summary>Runs all resets that are due, as one transaction: if it is interrupted, all of them are repeated the next time.</summary>
    public static void Begin(DateTime now)
    {
        (string Key, Action Begin)[] due = [.. Here.Value.Daily.Where(daily => CheckResetDate(daily.Key, now)).Select(daily => (daily.Key, daily.Value))];
        if (due.Length == 0)
            return;
        PPManager.TogetherForGood(() =>
        {
            foreach ((string key, Action begin) in due)
            {
                begin();
                PPManager.SetDataTime(key, now);
            }
        });
        Here.Value.Begun?.Invoke();
    }

    private sealed class State
    {
        public Dictionary<string, Action> Daily { get; } = [];

        public Action? Begun { get; set; }
    }
}
