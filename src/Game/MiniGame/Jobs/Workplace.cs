using Game.Framework;

namespace Game.MiniGame;

/// <summary>A place on board where somebody can work. Content uses the name of its <see cref="JobSpot"/>.</summary>
/// <param name="UnlockRank">The player's rank that unlocks it.</param>
/// <param name="Room">Its look during work: "front" is the template of the bundle "spot_front".</param>
/// <param name="Worker">Who runs it, as in the names of his clips: "atori_lvup". At the workplaces "atori" is 穀雨 and "ruri" is 霜降, unlike in the story.</param>
/// <param name="Figure">The skeleton for showing a renovation.</param>
public sealed record Workplace(JobSpot Spot, int UnlockRank, string Room, string Worker, string Figure)
{
    /// <summary>In the order in which they are unlocked.</summary>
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
