using Game.Framework;

namespace Game.MiniGame;

/// <summary>A place on board to which somebody can be sent to work. In content it is called like its <see cref="JobSpot"/>.</summary>
/// <param name="UnlockRank">The player's rank that opens it.</param>
/// <param name="Room">How it looks while somebody works there: "front" is the template of the bundle "spot_front".</param>
/// <param name="Worker">Who runs it, as his clips are called: "atori_lvup".</param>
/// <param name="Figure">His skeleton while he shows what has been renovated.</param>
public sealed record Workplace(JobSpot Spot, int UnlockRank, string Room, string Worker, string Figure)
{
    /// <summary>In the order in which they open.</summary>
    public static readonly Workplace[] All =
    [
        new(JobSpot.dining, MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_DINING, "dining", "atori", "job_guyu"),
        new(JobSpot.kitchen, MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_KITCHIN, "kitchen", "ruri", "job_bar_shuangjiang"),
        new(JobSpot.lobby, MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_LOBBY, "front", "manager", "job_desk_dashu"),
        new(JobSpot.bar, MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_BAR, "bar", "menou", "job_bar_bailu"),
    ];

    public static Workplace Of(JobSpot spot) => All.First(place => place.Spot == spot);

    /// <param name="spot">"lobby"</param>
    public static Workplace Of(string spot) => All.First(place => place.Spot.ToString() == spot);
}
