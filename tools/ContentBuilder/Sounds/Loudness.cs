namespace ContentBuilder;

/// <summary>Measures the loudness of a sound: the mean of its loudest part, because the silence around a short click does not make it softer.</summary>
internal static class Loudness
{
    private const int Part = Mixer.Rate / 10;

    /// <summary>Returns the loudness as an amplitude.</summary>
    public static float Of(float[] ear)
    {
        double loudest = 0d;
        double sum = 0d;
        for (int i = 0; i < ear.Length; i++)
        {
            sum += ear[i] * ear[i];
            if (i >= Part)
                sum -= ear[i - Part] * ear[i - Part];
            loudest = Math.Max(loudest, sum);
        }
        return MathF.Max((float)Math.Sqrt(loudest / Part), 1e-6f);
    }

    /// <summary>The same for a continuous sound: the mean of its whole length.</summary>
    public static float OfAll(float[] ear) => MathF.Sqrt((float)(ear.Sum(sample => (double)sample * sample) / ear.Length));

    /// <summary>Weights a sound like the human ear, which hears paper louder than a drum of the same amplitude.</summary>
    public static float[] AsHeard(float[] ear)
    {
        float[] heard = [.. ear];
        Filter.Ear().Run(heard);
        return heard;
    }

    public static void Multiply(float[] ear, float factor)
    {
        for (int i = 0; i < ear.Length; i++)
            ear[i] *= factor;
    }

    /// <summary>Converts an amplitude to decibels; 0 is the maximum.</summary>
    public static float Decibels(float amplitude) => 20f * MathF.Log10(MathF.Max(amplitude, 1e-6f));
}
