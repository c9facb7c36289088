namespace Engine;

/// <summary>How a value goes from start to end: slowly at the start (In), at the end (Out) or at both.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    InElastic,
    OutElastic,
    InOutElastic,
}

public static class Eases
{
    /// <summary>Where the value stands (0 at the start, 1 at the end) after a share of the time.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear)
            return time;
        if (time is <= 0f or >= 1f)
            return time <= 0f ? 0f : 1f;
        int family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, time),
            1 => 1f - In(family, 1f - time),
            _ => time < 0.5f ? In(family, time * 2f) / 2f : 1f - In(family, 2f - time * 2f) / 2f,
        };
    }

    private static float In(int family, float t) => family switch
    {
        0 => 1f - MathF.Cos(t * MathF.PI / 2f),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2f, 10f * (t - 1f)),
        6 => 1f - MathF.Sqrt(1f - t * t),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => 1f - Bounce(1f - t),
        _ => -MathF.Pow(2f, 10f * (t - 1f)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
    };

    /// <summary>A ball that comes down and rises three more times, each time lower.</summary>
    private static float Bounce(float t)
    {
        const float strength = 7.5625f;
        const float part = 1f / 2.75f;
        (float middle, float height) = t switch
        {
            < part => (0f, 0f),
            < 2f * part => (1.5f * part, 0.75f),
            < 2.5f * part => (2.25f * part, 0.9375f),
            _ => (2.625f * part, 0.984375f),
        };
        return strength * (t - middle) * (t - middle) + height;
    }
}
