using Game.Framework;

namespace Game.MiniGame;

public static class SM_MiniGameEx
{
    /// <summary>All workplaces, in the order in which they are unlocked.</summary>
    public static readonly JobSpot[] Spots = [.. Workplace.All.Select(place => place.Spot)];

    /// <summary>The name of a workplace in content; empty for none.</summary>
    public static string ToStringFromEnum(JobSpot spot) => Array.IndexOf(Spots, spot) < 0 ? "" : spot.ToString();

    public static JobSpot GetEnumJobSpot(string name) => Spots.FirstOrDefault(spot => spot.ToString() == name, JobSpot.none);
}
