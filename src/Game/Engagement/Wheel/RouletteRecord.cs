using Game.Framework;

namespace Game.Engagement;

/// <summary>
/// The saved state of the wheel: it can be turned once each half day, and its prize is decided in advance. Everything that belongs together is saved at once,
/// so that a prize is paid exactly once, whenever the game ends. The back end is notified afterwards; the local save counts.
/// </summary>
public static class RouletteRecord
{
    private const int Free = 0;
    private const int Used = 2;
    private const int Noon = 12;

    /// <summary>Whether the wheel can be turned.</summary>
    public static bool IsFree => PPManager.GetInt(PPKey.int_Home_RouletteState) < Used;

    private static RouletteDraw Drawn
    {
        get => new(PPManager.GetInt(PPKey.int_Home_FixRoulette), PPManager.GetInt(PPKey.int_Home_RouletteFixNo));
        set
        {
            PPManager.SetInt(PPKey.int_Home_FixRoulette, value.Set);
            PPManager.SetInt(PPKey.int_Home_RouletteFixNo, value.Slot);
        }
    }

    public static DateTime EndOfHalfDay(DateTime now) => now.Date.AddHours(now.Hour < Noon ? Noon : 2 * Noon);

    /// <summary>Frees the wheel after the half day in which it was last checked. A date in the future counts as the current one.</summary>
    public static void Check(DateTime now)
    {
        DateTime? end = PPManager.GetDataTime(PPKey.time_RecentFutureRouletteTime);
        if (now <= end && end <= EndOfHalfDay(now))
            return;
        PPManager.TogetherForGood(() =>
        {
            PPManager.SetDataTime(PPKey.time_RecentFutureRouletteTime, EndOfHalfDay(now));
            if (now > end)
                PPManager.SetInt(PPKey.int_Home_RouletteState, Free);
        });
    }

    /// <summary>Returns the drawn prize, and draws it if necessary.</summary>
    public static RouletteDraw Draw(IReadOnlyList<Roulette_Mng.RewardListValue> rows, int slots, Random chance)
    {
        RouletteDraw drawn = Drawn.Complete(rows, slots, chance);
        if (drawn != Drawn)
            PPManager.TogetherForGood(() => Drawn = drawn);
        return drawn;
    }

    public static void ForgetDraw() => PPManager.TogetherForGood(() => Drawn = RouletteDraw.None);

    /// <summary>Gives the prize, and blocks the wheel until the half day is over.</summary>
    public static void Pay(string itemId, int count) => PPManager.TogetherForGood(() =>
    {
        MissionManager.AddMissionCount(enumMissionPlace.Roulette, 1, sync: true);
        Drawn = RouletteDraw.None;
        PPManager.SetInt(PPKey.int_Home_RouletteState, Used);
        Belongings.Give(itemId, count, sync: false);
        if (TrustedNow.Value is { } now)
            NotificationsManager.SetNotification(NotificationsManager.Wheel, EndOfHalfDay(now));
    });
}
