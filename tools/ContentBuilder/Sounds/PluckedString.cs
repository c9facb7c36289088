namespace ContentBuilder;

/// <summary>A plucked string (Karplus-Strong): a delay line that feeds back through a low-pass filter.</summary>
internal sealed class PluckedString(ScoreLine line) : Instrument(line)
{
    private const int Step = 64;
    private const int MostTones = 60;
    private const float Unheard = 0.0003f;

    private readonly float _ring = line.Number("ring", 2f);
    private readonly float _dullness = line.Number("dull", 0.4f);
    private readonly float _finger = line.Number("finger", 1500f);

    protected override float? RingSeconds => _ring;

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        float[] way = new float[(int)MathF.Max(LengthAt(note.Hz), LengthAt(note.EndHz)) + 2];
        Pluck(way, note.Hz, chance);
        (float length, float loss, float last) = (0f, 0f, 0f);
        for (int i = 0, at = 0; i < left.Length; i++, at = at + 1 == way.Length ? 0 : at + 1)
        {
            if (i % Step == 0)
            {
                float hz = note.Hz * MathF.Pow(note.EndHz / note.Hz, MathF.Min(1f, i / (held * Mixer.Rate)));
                (length, loss) = (LengthAt(hz), MathF.Pow(0.001f, 1f / (hz * _ring)));
            }
            int whole = (int)length;
            int here = at >= whole ? at - whole : at - whole + way.Length;
            float end = float.Lerp(way[here], way[here > 0 ? here - 1 : way.Length - 1], length - whole);
            last = end * (1f - _dullness) + last * _dullness;
            left[i] = way[at] = last * loss;
        }
    }

    /// <summary>The length of the delay line in samples. The filter delays the sound, too, which is subtracted.</summary>
    private float LengthAt(float hz) => Mixer.Rate / hz - _dullness / (1f - _dullness);

    /// <summary>
    /// Excites the string with the same overtones as every other string of this kind. With random strengths, one of them would be heard as a separate note.
    /// </summary>
    private void Pluck(float[] way, float hz, Random chance)
    {
        float length = LengthAt(hz);
        for (int tone = 1; tone <= MostTones && tone * hz < Mixer.Rate / 3f; tone++)
        {
            float strength = 1f / (tone * (1f + MathF.Pow(tone * hz / _finger, 2f)));
            if (strength < Unheard)
                break;
            double step = Math.Tau * tone / length;
            double phase = chance.NextDouble() * Math.Tau;
            (double before, double now, double turn) = (Math.Sin(phase - step), Math.Sin(phase), 2d * Math.Cos(step));     // each sine follows from the last two
            for (int i = 0; i < way.Length; i++)
            {
                way[i] += strength * (float)now;
                (before, now) = (now, turn * now - before);
            }
        }
    }
}
