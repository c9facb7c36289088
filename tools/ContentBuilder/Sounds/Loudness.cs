namespace ContentBuilder;

/// <summary>How loud a sound is: the mean of its loudest part, for a short click is heard as loud as its middle and not as its silence.</summary>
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

    /// <summary>The same for one that goes on and on: the mean of it all.</summary>
    public static float OfAll(float[] ear) => MathF.Sqrt((float)(ear.Sum(sample => (double)sample * sample) / ear.Length));

    /// <summary>The same sound with its heights as strong as they seem: paper is heard louder than a drum of the same amplitude.</summary>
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
