namespace ContentBuilder;

/// <summary>Metal reeds in a stream of air, as in an accordion: several for each note, slightly out of tune with each other, so that they beat.</summary>
internal sealed class Reed(ScoreLine line) : Instrument(line)
{
    private const int TableLength = 2048;
    private const int Step = 64;
    private const float HighestHz = 12_000f;

    private readonly float[] _partials = line.Numbers("partials", 1f, 0.7f, 0.5f, 0.35f, 0.25f, 0.18f, 0.12f, 0.08f);
    private readonly float[] _cents = line.Numbers("cents", 0f);
    private readonly float _width = line.Number("width", 0.3f);
    private readonly float _swell = line.Number("swell", 0f);
    private readonly float[] _vibrato = line.Numbers("vibrato", 5f, 0f);

    protected override bool IsWide => true;

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        float[] wave = Wave(MathF.Max(note.Hz, note.EndHz));
        for (int reed = 0; reed < _cents.Length; reed++)
        {
            float side = _cents.Length == 1 ? 0f : _width * (2f * reed / (_cents.Length - 1) - 1f);
            float tune = MathF.Pow(2f, _cents[reed] / 1200f);
            double place = chance.NextDouble() * TableLength;
            (double speed, float bellows, float rise) = (0d, BellowsAt(0, held), 0f);
            for (int i = 0; i < left.Length; i++)
            {
                if (i % Step == 0)
                {
                    float way = WayAt(i, held);
                    float swing = MathF.Sin(MathF.Tau * _vibrato[0] * i / Mixer.Rate) * way;
                    speed = float.Lerp(note.Hz, note.EndHz, way) * tune * (1f + swing * _vibrato[1] * 0.00058f) * TableLength / Mixer.Rate;
                    rise = (BellowsAt(i + Step, held) - bellows) / Step;
                }
                place += speed;
                if (place >= TableLength)
                    place -= TableLength;
                bellows += rise;
                int at = (int)place;
                float sample = float.Lerp(wave[at], wave[at + 1], (float)(place - at)) * bellows / _cents.Length;
                left[i] += sample * (1f - side);
                right[i] += sample * (1f + side);
            }
        }
    }

    private float BellowsAt(int frame, float held) => 1f + _swell * MathF.Sin(MathF.PI * WayAt(frame, held));

    private static float WayAt(int frame, float held) => MathF.Min(1f, frame / (held * Mixer.Rate));

    /// <summary>One period of the wave, with all overtones that can be heard.</summary>
    private float[] Wave(float hz)
    {
        float[] wave = new float[TableLength + 2];        // the end repeats the start, for interpolation
        for (int partial = 0; partial < _partials.Length && (partial + 1) * hz < HighestHz; partial++)
        {
            for (int i = 0; i < wave.Length; i++)
                wave[i] += _partials[partial] * MathF.Sin(MathF.Tau * ((float)(partial + 1) * i / TableLength + 0.13f * partial * partial));
        }
        return wave;
    }
}
