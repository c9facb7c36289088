namespace Engine;

/// <summary>A volume ramp, and what follows it. It is replaced as a whole, since the audio thread carries it out.</summary>
internal sealed record Fade(float Level, float PerFrame, FadeEnd End)
{
    /// <summary>The shortest ramp: a sound that is cut off clicks.</summary>
    private const float Shortest = 0.005f;

    public static Fade In(float seconds) => new(1f, Speed(seconds), FadeEnd.PlayOn);

    public static Fade Out(float seconds, FadeEnd end) => new(0f, Speed(seconds), end);

    /// <summary>The level after so many frames.</summary>
    public float Next(float level, int frames)
    {
        float way = Level - level;
        float step = PerFrame * frames;
        return MathF.Abs(way) < step + 0.0001f ? Level : level + MathF.CopySign(step, way);
    }

    private static float Speed(float seconds) => 1f / (MathF.Max(seconds, Shortest) * Mixer.Rate);
}

internal enum FadeEnd
{
    PlayOn,
    Pause,
    Stop,
}
