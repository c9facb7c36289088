namespace ContentBuilder;

/// <summary>A person who speaks without words: each note is a syllable, with the next one of the vowels.</summary>
internal sealed class Voice(ScoreLine line) : Instrument(line)
{
    private const float Sharpness = 7f;

    /// <summary>The three frequencies that are strongest when the mouth has this shape.</summary>
    private static readonly Dictionary<char, float[]> Mouths = new()
    {
        ['a'] = [780f, 1250f, 2600f],
        ['e'] = [480f, 1850f, 2550f],
        ['i'] = [310f, 2200f, 2950f],
        ['o'] = [460f, 850f, 2500f],
        ['u'] = [330f, 760f, 2300f],
    };

    private readonly string _vowels = line.Text("vowels", "a");
    private readonly float _size = line.Number("size", 1f);
    private readonly float _breath = line.Number("breath", 0.03f);

    protected override void Sound(in Note note, float held, Random chance, float[] left, float[] right)
    {
        float[] mouth = Mouths.GetValueOrDefault(_vowels[(int)(note.Begin * 1000f) % _vowels.Length], Mouths['a']);
        Filter[] rooms = [.. mouth.Select(hz => Filter.BandPass(hz / _size, Sharpness))];
        Filter throat = Filter.LowPass(1800f);
        double phase = 0d;
        for (int i = 0; i < left.Length; i++)
        {
            float hz = float.Lerp(note.Hz, note.EndHz, MathF.Min(1f, i / (held * Mixer.Rate)));
            phase += hz / Mixer.Rate;
            phase -= Math.Floor(phase);
            float air = throat.Next((float)(1d - 2d * phase)) + _breath * (chance.NextSingle() * 2f - 1f);
            left[i] = rooms[0].Next(air) + 0.5f * rooms[1].Next(air) + 0.2f * rooms[2].Next(air) + 0.15f * air;
        }
    }
}
