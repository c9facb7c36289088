namespace ContentBuilder;

/// <summary>A string that is plucked: a bit of noise runs to and fro on it and loses its highs.</summary>
internal sealed class PluckedString(ScoreLine line) : Instrument(line)
{
    private readonly float _ring = line.Number("ring", 2f);
    private readonly float _dullness = line.Number("dull", 0.4f);
    private readonly float _finger = line.Number("finger", 1500f);

    protected override float? RingSeconds => _ring;

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        // The filter of the string is a part of its length.
        float length = Mixer.Rate / note.Hz - _dullness / (1f - _dullness);
        int whole = (int)length;
        float part = length - whole;
        float[] way = new float[whole + 2];
        Filter finger = Filter.LowPass(_finger);
        for (int i = 0; i < 2 * way.Length; i++)
            way[i % way.Length] = finger.Next(i < way.Length ? chance.NextSingle() * 2f - 1f : 0f) + (i < way.Length ? 0f : way[i % way.Length]);
        float mean = way.Average();
        for (int i = 0; i < way.Length; i++)
            way[i] -= mean;
        float loss = MathF.Pow(0.001f, 1f / (note.Hz * _ring));
        float last = 0f;
        for (int i = 0, at = 0; i < left.Length; i++, at = (at + 1) % way.Length)
        {
            float end = float.Lerp(way[(at + way.Length - whole) % way.Length], way[(at + way.Length - whole - 1) % way.Length], part);
            last = end * (1f - _dullness) + last * _dullness;
            left[i] = right[i] = way[at] = last * loss;
        }
    }
}
