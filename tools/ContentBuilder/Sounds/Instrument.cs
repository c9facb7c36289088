namespace ContentBuilder;

/// <summary>
/// Renders single notes with the settings from the score. The same note always gives the same samples. At volume 1 all instruments are equally loud.
/// </summary>
internal abstract class Instrument(ScoreLine line)
{
    private static readonly Dictionary<string, Func<ScoreLine, Instrument>> Kinds = new()
    {
        ["reed"] = line => new Reed(line),
        ["string"] = line => new PluckedString(line),
        ["bell"] = line => new Bell(line),
        ["noise"] = line => new Noise(line),
        ["voice"] = line => new Voice(line),
    };

    /// <summary>How many seconds a note fades after its end. If it is 0, an instrument that rings is not damped.</summary>
    private readonly float _release = line.Number("release", 0f);
    private readonly float _attack = line.Number("attack", 0.002f);
    private readonly float _gate = line.Number("gate", 1f);
    private readonly float _volume = line.Number("volume", 1f);
    private readonly float _pan = line.Number("pan", 0f);
    private readonly float _low = line.Number("low", 0f);
    private readonly float _high = line.Number("high", 0f);

    public string Name { get; } = line.Words[1];

    /// <summary>The delay between the notes of a chord.</summary>
    public float StrumSeconds { get; } = line.Number("strum", 0f);

    public static Instrument Read(string kind, ScoreLine line) => Kinds.TryGetValue(kind, out Func<ScoreLine, Instrument>? make)
        ? make(line)
        : throw line.Fail($"there is no \"{kind}\"; there are {string.Join(", ", Kinds.Keys)}");

    /// <summary>How long a note can be heard.</summary>
    public float SecondsOf(in Note note)
    {
        float seconds = note.Seconds * _gate + _release;
        return RingSeconds is { } ring && (_release == 0f || ring < seconds) ? ring : seconds;
    }

    /// <summary>Renders the note from its start until it has died away.</summary>
    public PlayedNote Play(in Note note)
    {
        float held = note.Seconds * _gate;
        float[] left = new float[(int)(SecondsOf(note) * Mixer.Rate)];
        float[] right = IsWide ? new float[left.Length] : left;
        Sound(note, held, new Random(SeedOf(note)), left, right);
        Shape(left, note, held);
        float loudness = Loudness.Of(left);
        if (IsWide)
        {
            Shape(right, note, held);
            loudness = MathF.Max(loudness, Loudness.Of(right));
        }
        float volume = _volume * note.Strength / loudness;
        return new PlayedNote(note.Begin, left, right, volume * MathF.Min(1f, 1f - _pan), volume * MathF.Min(1f, 1f + _pan));
    }

    /// <summary>How long a note rings until it is silent. If it is null, a note lasts as long as it is held.</summary>
    protected virtual float? RingSeconds => null;

    /// <summary>True if the channels are different; otherwise both get the same samples.</summary>
    protected virtual bool IsWide => false;

    protected abstract void Sound(in Note note, float held, Random chance, float[] left, float[] right);

    /// <summary>Equal notes at different times vary slightly if the instrument uses random numbers.</summary>
    private static int SeedOf(in Note note) => (int)(note.Begin * 1000f) * 31 + (int)(note.Hz * 10f);

    private void Shape(float[] samples, in Note note, float held)
    {
        if (_low > 0f)
            Filter.LowPass(_low * MathF.Sqrt(note.Strength)).Run(samples);      // softly played notes sound darker
        if (_high > 0f)
            Filter.HighPass(_high).Run(samples);
        int attack = (int)(_attack * Mixer.Rate);
        int end = _release > 0f ? (int)(held * Mixer.Rate) : samples.Length;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i < attack)
                samples[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / attack);
            if (i > end)
                samples[i] *= 0.5f + 0.5f * MathF.Cos(MathF.PI * (i - end) / (samples.Length - end));
        }
    }
}
