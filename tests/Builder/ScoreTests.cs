using System.Diagnostics;

namespace Tests;

public sealed class ScoreTests : IDisposable
{
    private const int Part = 256;
    private const string Tag = "instrument tag bell\n";

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData(2, "no instrument \"drum\"", "score level=-20\ndrum A4")]
    [InlineData(2, "\"H4\" is not a note", Tag + "tag A4 H4")]
    [InlineData(3, "has 2 beats and not 3", "score bar=3\n" + Tag + "tag A4 B4 C5 | A4 B4 | A4:3")]
    [InlineData(5, "one instrument ends before", "score bar=2\n" + Tag + "instrument wood bell\ntag A4:2 | B4:2\nwood A4:2")]
    [InlineData(2, "no bar before", Tag + "tag % | A4")]
    [InlineData(2, "never played", Tag + "tag A4 ... B4")]
    [InlineData(2, "no part \"verse\"", Tag + "part bridge like verse")]
    [InlineData(4, "no \"drum\" here; there are volume, tag", Tag + "part a\ntag A4\npart b like a drum=tag")]
    [InlineData(1, "no \"loud\" here; there are tempo", "score loud=3")]
    [InlineData(1, "is not a number", "score level=soft")]
    [InlineData(1, "has peaks of", "score level=-3\n" + Tag + "tag A4")]
    [InlineData(1, "holds no notes", "# nothing")]
    public void AMistakeIsReportedWithItsLine(int line, string reason, string score)
    {
        string problem = Assert.Single(_content.With("scores/wrong.score", score).Build().Problems);
        Assert.StartsWith($"scores/wrong.score({line}): ", problem, StringComparison.Ordinal);
        Assert.Contains(reason, problem, StringComparison.Ordinal);
    }

    /// <summary>All abbreviations give the same sound as the notes written out in full.</summary>
    [Theory]
    [InlineData("tag A4:2 B4:1 -:1 A4:2 B4:1 -:1", "tag A4:2 B4:1 -:1 | %")]
    [InlineData("tag A4:2 B4:1 A4:2 B4:1 A4:2\nwood C4:8", "tag A4:2 B4:1 ...\nwood C4:8")]
    [InlineData("tag A4:1 C5\nwood A4:1 C5", "tag&wood A4:1 C5")]
    [InlineData("tag A4:1_ C5_", "tag volume=0.65 A4:1 C5")]
    [InlineData("tag A4:1 C5 A4 C5\nwood D4:2 E4:2", "part a\ntag A4:1 C5\nwood D4:2\npart b like a\nwood E4:2\nplay a b")]
    [InlineData("tag A4:1 C5\nwood -:2 A4:1 C5", "part a\ntag A4:1 C5\nwood -:2\npart b like a tag=wood wood=-\nplay a b")]
    public void ShortWritingSoundsAsIfWrittenOut(string whole, string shorter)
    {
        const string Players = Tag + "instrument wood bell tones=1,1,0.4\n";
        _content.With("scores/whole.score", Players + whole).With("scores/shorter.score", Players + shorter);
        using World world = _content.Open();
        Assert.Equal(Assets.Bytes("whole.sound"), Assets.Bytes("shorter.sound"));
    }

    [Theory]
    [InlineData("it volume=0.2>1.2 A4:0.2 ...\nit2 -:2")]
    [InlineData("part a volume=0.2>1.2\nit A4:0.2 ...\nit2 -:2")]
    public void NotesGrowLouder(string notes)
    {
        _content.With("scores/it.score", $"instrument it reed\ninstrument it2 reed\n{notes}");
        using World world = _content.Open();
        SoundClip clip = Assets.BuiltIn!.Clip("it")!;
        float[] loudness = [.. Enumerable.Range(0, 9).Select(i => clip.LoudnessAt(0.1f + 0.2f * i))];
        Assert.Equal(loudness.Order(), loudness);
        Assert.InRange(loudness[^1] / loudness[0], 4f, 7f);
    }

    [Theory]
    [InlineData("reed cents=0")]
    [InlineData("string ring=1.8 dull=0.4 finger=900")]
    [InlineData("string ring=1.8 dull=0.1 finger=4000")]
    [InlineData("bell")]
    [InlineData("voice")]
    public void AnInstrumentIsInTune(string instrument)
    {
        float[] samples = Record($"instrument it {instrument}\nit G3:1", seconds: 0.6f);
        Assert.Equal(195.998f, PitchOf(samples, 150f, 250f), 0.5f);
    }

    /// <summary>If the fifth partial of a bass string were as loud as the bass itself, every minor chord would sound like a major one.</summary>
    [Theory]
    [InlineData(55f)]
    [InlineData(65.41f)]
    [InlineData(82.41f)]
    [InlineData(98f)]
    public void NoOvertoneOfAStringIsANoteOfItsOwn(float hz)
    {
        float[] samples = Record(FormattableString.Invariant($"instrument bass string ring=2 dull=0.3 finger=1500\nbass {hz}:1"), seconds: 0.6f);
        for (int tone = 2; tone <= 7; tone++)
            Assert.True(StrengthAt(samples, hz * tone) < 0.6f * StrengthAt(samples, hz), $"tone {tone}");
    }

    [Fact]
    public void AStringCanSlide()
    {
        float[] samples = Record("instrument it string ring=4 dull=0.3 finger=1500\nit 200>300:0.1", seconds: 0.6f);
        Assert.Equal(300f, PitchOf(samples, 150f, 400f), 3f);
    }

    [Fact]
    public void ThirdsOfABeatFillABar() =>
        Assert.Empty(_content.With("scores/it.score", "score bar=4\n" + Tag + "tag " + string.Join(" ", Enumerable.Repeat("A4:1/3 A4 A4", 12))).Build().Problems);

    [Fact]
    public void SoundsOfOneLevelAreHeardEquallyLoudWhateverTheirHeight()
    {
        float low = StrengthOf("300");
        float high = StrengthOf("6000");
        Assert.Equal(4f, 20f * MathF.Log10(low / high), 0.5f);                  // by how many decibels the ear hears the high one better

        float StrengthOf(string hz)
        {
            float[] samples = Record($"score level=-20\ninstrument it reed partials=1 low=20000\nit {hz}:1", seconds: 0.6f);
            return MathF.Sqrt(samples[(samples.Length / 2)..].Average(sample => sample * sample));
        }
    }

    /// <summary>The sound is a hum that swells and fades softly across the end, so it contains nothing that changes as sharply as a click.</summary>
    [Fact]
    public void ALoopHasNoSeam()
    {
        float[] samples = Record("score loop room=0.3,1\ninstrument it reed partials=1 attack=0.3 release=0.4\nit 333.3:1.5 333.3:1.5", seconds: 7f, loops: PlayingSound.Forever);
        float[] bends = [.. Enumerable.Range(1, samples.Length - 2).Select(i => MathF.Abs(samples[i - 1] - 2f * samples[i] + samples[i + 1]))];
        Assert.True(bends.Max() < 3f * bends.Order().ElementAt(bends.Length * 9 / 10), "it clicks");
    }

    [Fact]
    public void OneFileGivesASoundForEachAndForEachLineThatPlays()
    {
        _content.With("scores/talk.score", "each neko=340 atori=230\n" + Tag + "part a\ntag +0:0.2\npart b\ntag +0:0.4\nplay a as=1\nplay a b as=2");
        using World world = _content.Open();
        Assert.Equal(0.2f, Assets.BuiltIn!.Clip("talk_neko_1")!.Seconds, 1f);
        Assert.True(Assets.BuiltIn!.Clip("talk_atori_2")!.Seconds > Assets.BuiltIn!.Clip("talk_atori_1")!.Seconds);
    }

    [Fact]
    public void EachTimeItIsTheTurnOfTheNextTake()
    {
        _content.With("scores/it.score", "score takes=3\n" + Tag + "tag A4:0.2 D5");
        using World world = _content.Open();
        SoundClip[] clips = [.. Enumerable.Range(0, 4).Select(_ => Sound.Play(Assets.BuiltIn!.Clip("it")!).Clip)];
        Assert.Equal([0, 1, 2, 0], clips.Select(clip => Array.IndexOf(clips, clip)));
        Assert.All(clips, clip => Assert.Equal("it", clip.Name));
        Assert.NotEqual(Assets.Bytes("it.ogg"), Assets.Bytes("it.ogg2"));
    }

    /// <summary>The left channel, as the sound device receives it.</summary>
    private float[] Record(string score, float seconds, int loops = 1)
    {
        _content.With("scores/it.score", score);
        using World world = _content.Open();
        Sound.Play(Assets.BuiltIn!.Clip("it")!, loops: loops);
        float[] buffer = new float[2 * (int)(seconds * Mixer.Rate)];
        var clock = Stopwatch.StartNew();
        for (int at = 0; at < buffer.Length;)
        {
            Span<float> part = buffer.AsSpan(at, Math.Min(Part, buffer.Length - at));
            world.Mixer.Fill(part);
            if (part.ContainsAnyExcept(0f))
            {
                at += part.Length;
                continue;
            }
            Assert.True(clock.Elapsed < TimeSpan.FromSeconds(20), "nothing is heard");          // a worker decodes it
            world.Frame(0.01f);
        }
        return [.. buffer.Where((_, i) => i % 2 == 0)];
    }

    private static float StrengthAt(float[] samples, float hz)
    {
        (float cos, float sin) = (0f, 0f);
        for (int i = Mixer.Rate / 20; i < Mixer.Rate / 4; i++)
        {
            float angle = MathF.Tau * hz * i / Mixer.Rate;
            (cos, sin) = (cos + samples[i] * MathF.Cos(angle), sin + samples[i] * MathF.Sin(angle));
        }
        return MathF.Sqrt(cos * cos + sin * sin);
    }

    /// <summary>The pitch, found by the delay at which the sound is most similar to itself.</summary>
    private static float PitchOf(float[] samples, float lowest, float highest)
    {
        const int Begin = Mixer.Rate / 10;
        float Likeness(int step)
        {
            float sum = 0f;
            for (int i = Begin; i < Begin + Mixer.Rate / 5; i++)
                sum += samples[i] * samples[i + step];
            return sum;
        }
        int best = Enumerable.Range((int)(Mixer.Rate / highest), (int)(Mixer.Rate / lowest - Mixer.Rate / highest)).MaxBy(Likeness);
        (float before, float at, float after) = (Likeness(best - 1), Likeness(best), Likeness(best + 1));
        return Mixer.Rate / (best + (before - after) / (2f * (before - 2f * at + after)));
    }
}
