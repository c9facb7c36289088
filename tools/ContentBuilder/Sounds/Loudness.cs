namespace ContentBuilder;

/// <summary>The loudness of a sound: the mean of its loudest part, since a short click is heard as loud as its middle and not as its silence.</summary>
internal static class Loudness
{
    private const int Part = Mixer.Rate / 10;

    /// <summary>As an amplitude.</summary>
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

    /// <summary>The same for a continuous sound: the mean of all of it.</summary>
    public static float OfAll(float[] ear) => MathF.Sqrt((float)(ear.Sum(sample => (double)sample * sample) / ear.Length));

    /// <summary>The same sound, weighted as the ear hears it: paper is heard louder than a drum of the same amplitude.</summary>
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

    /// <summary>0 is the loudest there can be.</summary>
    public static float Decibels(float amplitude) => 20f * MathF.Log10(MathF.Max(amplitude, 1e-6f));
}
