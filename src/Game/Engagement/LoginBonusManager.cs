using Game.Framework;

namespace Game.Engagement;

public sealed class LoginBonusManager : Component
{
    private const string LastBonus = PPKey.string_LoginBonus_DateReceived;

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>The campaigns that the title has read.</summary>
    public static List<CampaignData> CampaginList { get => Here.Value.Campaigns; set => Here.Value.Campaigns = value; }

    /// <summary>The player has come past the gifts of this day.</summary>
    public static bool LoginCheck { get => Here.Value.IsPassed; set => Here.Value.IsPassed = value; }

    /// <summary>Finds the gifts that are due. There are none yet: nobody hands them out.</summary>
    public static void CheckAllBonus(DateTime now) => Here.Value.Due.Clear();

    public static List<(LoginBonusType Type, CampaignData Campaign)> GetCheckResultList() => Here.Value.Due;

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

    private sealed class State
    {
        public List<CampaignData> Campaigns { get; set; } = [];

        public bool IsPassed { get; set; }

        public List<(LoginBonusType, CampaignData)> Due { get; } = [];
    }
}
