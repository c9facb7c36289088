namespace Game.Framework;

/// <summary>
/// The day on board. It begins at five in the morning of the trusted time, for a player who is there then or as soon as he comes aboard. Whatever begins
/// anew with it says so once.
/// </summary>
public static class GameDay
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>A day has begun: whoever shows something that lasts a day looks at it again.</summary>
    public static event Action? Begun { add => Here.Value.Begun += value; remove => Here.Value.Begun -= value; }

    /// <summary>Lets something begin anew each day.</summary>
    /// <param name="key">Under this name is saved when it last did, together with all that the action saves.</param>
    public static void EachDay(string key, Action begin) => Here.Value.Daily[key] = begin;

    /// <summary>The first turn of the day after a moment.</summary>
    public static DateTime NextTurn(DateTime after)
    {
        DateTime turn = after.Date.AddHours(GlobalData.DayChangeTime);
        return after < turn ? turn : turn.AddDays(1);
    }

    /// <summary>Whether a day has begun since the time saved under this key. It has when none is saved.</summary>
    public static bool CheckResetDate(string key, DateTime now) => PPManager.GetDataTime(key) is not { } last || now >= NextTurn(last);

    /// <summary>Begins the day for all that still lives in an older one. Whoever is cut short in it has it once more.</summary>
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
