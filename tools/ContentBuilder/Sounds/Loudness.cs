namespace ContentBuilder;

/// <summary>Measures the loudness of a sound: the mean of its loudest part, because the silence around a short click does not make it softer.</summary>
internal static class Loudness
{
    private const int Part = Mixer.Rate / 10;

    /// <summary>Returns the loudness as an amplitude.</summary>
    public static float Of(float[] samples)
    {
        double loudest = 0d;
        double sum = 0d;
        for (int i = 0; i < samples.Length; i++)
        {
            sum += samples[i] * samples[i];
            if (i >= Part)
                sum -= samples[i - Part] * samples[i - Part];
            loudest = Math.Max(loudest, sum);
        }
        return MathF.Max((float)Math.Sqrt(loudest / Part), 1e-6f);
    }

    /// <summary>The same for a continuous sound: the mean of its whole length.</summary>
    public static float OfAll(float[] samples) => MathF.Sqrt((float)(samples.Sum(sample => (double)sample * sample) / samples.Length));

    /// <summary>Weights a sound like the human ear, which hears paper louder than a drum of the same amplitude.</summary>
    public static float[] Weighted(float[] samples)
    {
        float[] weighted = [.. samples];
        Filter.EarWeighting().Run(weighted);
        return weighted;
    }

    public static void Multiply(float[] samples, float factor)
    {
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= factor;
    }

    /// <summary>Converts an amplitude to decibels; 0 is the maximum.</summary>
    public static float Decibels(float amplitude) => 20f * MathF.Log10(MathF.Max(amplitude, 1e-6f));
}
