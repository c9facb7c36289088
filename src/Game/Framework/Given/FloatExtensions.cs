// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class FloatExtensions
{
    /// <summary>Maps a value from one range to another. The result stays within the second range unless it is allowed to leave it.</summary>
    public static float MapToRange(this float value, float range1Min, float range1Max, float range2Min, float range2Max, bool clamp = true)
    {
        float mapped = (value - range1Min) / (range1Max - range1Min) * (range2Max - range2Min) + range2Min;
        return clamp ? Math.Clamp(mapped, Math.Min(range2Min, range2Max), Math.Max(range2Min, range2Max)) : mapped;
    }

    /// <summary>A half is rounded to the even number.</summary>
    public static int ToPercent(this float value) => (int)MathF.Round(value * 100f);
}
