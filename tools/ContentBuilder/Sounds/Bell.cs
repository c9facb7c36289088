namespace ContentBuilder;

/// <summary>Something that is struck: wood, brass, glass. It sounds in a few fixed tones, each with its own strength and duration.</summary>
internal sealed class Bell : Instrument
{
    private const float Quiet = 0.001f;

    private readonly (float Ratio, float Strength, float Seconds)[] _tones;
    private readonly float _stick;

    public Bell(ScoreLine line) : base(line)
    {
        float[] numbers = line.Numbers("tones", 1f, 1f, 1f);
        if (numbers.Length % 3 != 0)
            throw line.Fail("each tone needs three numbers: its pitch (1 is that of the note), its strength, and its length in seconds");
        _tones = [.. numbers.Chunk(3).Select(tone => (tone[0], tone[1], tone[2]))];
        _stick = line.Number("stick", 0f);
    }

    protected override float? RingSeconds => _tones.Max(tone => tone.Seconds);

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        foreach ((float ratio, float strength, float seconds) in _tones)
        {
            float loss = MathF.Pow(Quiet, 1f / (seconds * Mixer.Rate));
            float level = strength;
            double phase = 0d;
            for (int i = 0; i < left.Length && level > Quiet * strength; i++, level *= loss)
            {
                float hz = ratio * float.Lerp(note.Hz, note.EndHz, MathF.Min(1f, i / (held * Mixer.Rate)));
                phase += hz / Mixer.Rate;
                left[i] += level * (float)Math.Sin(Math.Tau * phase);
            }
        }
        Filter dull = Filter.LowPass(2500f);
        float knock = _stick;
        for (int i = 0; i < left.Length && knock > Quiet; i++, knock *= 0.99f)
            left[i] += knock * dull.Next(chance.NextSingle() * 2f - 1f);
    }
}
