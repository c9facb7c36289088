namespace ContentBuilder;

/// <summary>Air, water, paper: noise around the pitch of the note. With "grains" it consists of many small cracks.</summary>
internal sealed class Noise(ScoreLine line) : Instrument(line)
{
    private const int Step = 64;

    private readonly float _sharpness = line.Number("sharp", 1f);
    private readonly float _grains = line.Number("grains", 0f);
    private readonly float _width = line.Number("width", 0.5f);

    protected override bool IsWide => true;

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        float[] both = Band(note, held, chance, left.Length);
        float[] own = Band(note, held, chance, left.Length);
        for (int i = 0; i < left.Length; i++)
        {
            left[i] = both[i] + own[i] * _width;
            right[i] = both[i] - own[i] * _width;
        }
    }

    private float[] Band(in Note note, float held, Random chance, int length)
    {
        float[] band = new float[length];
        float low = 0f;
        float middle = 0f;
        float speed = 0f;
        float loss = 1f / _sharpness;
        for (int i = 0; i < length; i++)
        {
            if (i % Step == 0)
            {
                float way = MathF.Min(1f, i / (held * Mixer.Rate));
                float hz = note.Hz * MathF.Pow(note.EndHz / note.Hz, way);          // the ear perceives pitch as ratios
                speed = 2f * MathF.Sin(MathF.PI * MathF.Min(hz, Mixer.Rate / 7f) / Mixer.Rate);
            }
            float air = chance.NextSingle() * 2f - 1f;
            if (_grains > 0f)
                air = chance.NextSingle() < _grains / Mixer.Rate ? air * 12f : 0f;
            float high = air - low - loss * middle;
            middle += speed * high;
            low += speed * middle;
            band[i] = middle;
        }
        return band;
    }
}
