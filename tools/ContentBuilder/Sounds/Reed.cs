namespace ContentBuilder;

/// <summary>Tongues of metal in a stream of air, as in an accordion: several for each note, a little apart, so that they beat.</summary>
internal sealed class Reed(ScoreLine line) : Instrument(line)
{
    private const int TableLength = 2048;
    private const float HighestHz = 12_000f;

    private readonly float[] _partials = line.Numbers("partials", 1f, 0.7f, 0.5f, 0.35f, 0.25f, 0.18f, 0.12f, 0.08f);
    private readonly float[] _cents = line.Numbers("cents", 0f);
    private readonly float _width = line.Number("width", 0.3f);
    private readonly float _swell = line.Number("swell", 0f);
    private readonly float[] _vibrato = line.Numbers("vibrato", 5f, 0f);

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        float[] wave = Wave(MathF.Max(note.Hz, note.EndHz));
        for (int reed = 0; reed < _cents.Length; reed++)
        {
            float side = _cents.Length == 1 ? 0f : _width * (2f * reed / (_cents.Length - 1) - 1f);
            float tune = MathF.Pow(2f, _cents[reed] / 1200f);
            double phase = chance.NextDouble();
            for (int i = 0; i < left.Length; i++)
            {
                float way = MathF.Min(1f, i / (held * Mixer.Rate));
                float swing = MathF.Sin(MathF.Tau * _vibrato[0] * i / Mixer.Rate) * way;
                double hz = float.Lerp(note.Hz, note.EndHz, way) * tune * (1f + swing * _vibrato[1] * 0.00058f);
                phase += hz / Mixer.Rate;
                phase -= Math.Floor(phase);
                float place = (float)phase * TableLength;
                int at = (int)place;
                float bellows = 1f + _swell * MathF.Sin(MathF.PI * way);
                float sample = float.Lerp(wave[at], wave[at + 1], place - at) * bellows / _cents.Length;
                left[i] += sample * (1f - side);
                right[i] += sample * (1f + side);
            }
        }
    }

    /// <summary>One swing, with as many overtones as can be heard.</summary>
    private float[] Wave(float hz)
    {
        float[] wave = new float[TableLength + 2];        // it ends as it begins
        for (int partial = 0; partial < _partials.Length && (partial + 1) * hz < HighestHz; partial++)
        {
            for (int i = 0; i < wave.Length; i++)
                wave[i] += _partials[partial] * MathF.Sin(MathF.Tau * ((float)(partial + 1) * i / TableLength + 0.13f * partial * partial));
        }
        return wave;
    }
}
