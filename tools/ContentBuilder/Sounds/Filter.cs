namespace ContentBuilder;

/// <summary>A filter that lets some frequencies pass and weakens the others.</summary>
internal sealed class Filter
{
    private readonly float _b0;
    private readonly float _b1;
    private readonly float _b2;
    private readonly float _a1;
    private readonly float _a2;
    private float _x1;
    private float _x2;
    private float _y1;
    private float _y2;

    private Filter(float b0, float b1, float b2, float a0, float a1, float a2) =>
        (_b0, _b1, _b2, _a1, _a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public static Filter LowPass(float hz)
    {
        (float cos, float alpha) = Angle(hz, 0.707f);
        return new Filter((1f - cos) / 2f, 1f - cos, (1f - cos) / 2f, 1f + alpha, -2f * cos, 1f - alpha);
    }

    public static Filter HighPass(float hz)
    {
        (float cos, float alpha) = Angle(hz, 0.707f);
        return new Filter((1f + cos) / 2f, -1f - cos, (1f + cos) / 2f, 1f + alpha, -2f * cos, 1f - alpha);
    }

    /// <param name="sharpness">The higher the value, the narrower the band.</param>
    public static Filter BandPass(float hz, float sharpness)
    {
        (float cos, float alpha) = Angle(hz, sharpness);
        return new Filter(alpha, 0f, -alpha, 1f + alpha, -2f * cos, 1f - alpha);
    }

    /// <summary>The high shelf of ITU-R BS.1770 for this sample rate. It raises everything above 2 kHz by 4 dB, to match human hearing.</summary>
    public static Filter EarWeighting() => new(1.53512486f, -2.69169619f, 1.19839281f, 1f, -1.69065929f, 0.73248077f);

    public void Run(float[] samples)
    {
        (float x1, float x2, float y1, float y2) = (_x1, _x2, _y1, _y2);            // the same as Next, but with local variables, which is faster
        for (int i = 0; i < samples.Length; i++)
        {
            float x = samples[i];
            float y = _b0 * x + _b1 * x1 + _b2 * x2 - _a1 * y1 - _a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            samples[i] = y;
        }
        (_x1, _x2, _y1, _y2) = (x1, x2, y1, y2);
    }

    public float Next(float x)
    {
        float y = _b0 * x + _b1 * _x1 + _b2 * _x2 - _a1 * _y1 - _a2 * _y2;
        (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
        return y;
    }

    private static (float Cos, float Alpha) Angle(float hz, float sharpness)
    {
        float angle = MathF.Tau * MathF.Min(hz, 0.45f * Mixer.Rate) / Mixer.Rate;
        return (MathF.Cos(angle), MathF.Sin(angle) / (2f * sharpness));
    }
}
