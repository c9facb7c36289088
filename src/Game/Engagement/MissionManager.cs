namespace Game.Engagement;

public sealed class MissionManager : Component
{
    /// <summary>Begins a new day's missions when the day has turned. The work happens later.</summary>
    public static void CheckDayChanged()
    {
    }
}
