using Game.Framework;

namespace Game.Engagement;

public sealed class LoginBonusManager : Component
{
    private const string LastBonus = PPKey.string_LoginBonus_DateReceived;

    /// <summary>Answers whether the game's day has turned since the last bonus was given.</summary>
    public static void CheckDayChanged(Action<bool> callback)
    {
        if (NTPTimeManager.Instance is not { } clock)
        {
            callback(false);
            return;
        }
        clock.GetNow(now => callback(now is not null && PPManager.GetDataTime(LastBonus) is { } last && now >= NextTurn(last)), forceGet: false);
    }

    /// <summary>The first turn of the day after a moment.</summary>
    internal static DateTime NextTurn(DateTime after)
    {
        DateTime turn = after.Date.AddHours(GlobalData.DayChangeTime);
        return after < turn ? turn : turn.AddDays(1);
    }
}
