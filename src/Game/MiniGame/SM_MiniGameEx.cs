using Game.Framework;

namespace Game.MiniGame;

public static class SM_MiniGameEx
{
    /// <summary>The name of a spot as content writes it; empty for none.</summary>
    public static string ToStringFromEnum(JobSpot spot) => spot is >= JobSpot.dining and <= JobSpot.bar ? spot.ToString() : "";
}
