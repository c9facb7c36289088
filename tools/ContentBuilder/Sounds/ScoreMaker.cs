namespace ContentBuilder;

/// <summary>Renders sounds from scores. Nobody can listen to all of them after every change, so their measurements are checked.</summary>
public sealed class ScoreMaker : IMaker
{
    private const float HighestPeak = -3f;
    private const float MostOffset = 0.002f;

    public int Version => 5;

    public bool Takes(Source source) => source.Extension == ".score";

    public void Make(Source source, Output output)
    {
        foreach (IGrouping<string, Score> takes in ScoreReader.Read(source).GroupBy(score => score.Name))
        {
            foreach ((int i, Score score) in takes.Index())
            {
                float[][] ears = Synthesiser.Play(score);
                if (Fault(score, ears) is { } fault)
                    throw source.Fail(1, $"{score.Name} {fault}");
                output.Add(score.Name + SoundClip.ExtensionOfTake(SoundClip.Extension, i + 1), ClipInfo.Of(Mixer.Rate, Join(ears)).Save());
                output.Add(score.Name + SoundClip.ExtensionOfTake(SoundClip.SamplesExtension, i + 1), OggWriter.Write(ears, score.Loops));
            }
        }
    }

    /// <summary>Returns what is wrong with the sound; null if nothing is.</summary>
    private static string? Fault(Score score, float[][] ears)
    {
        float peak = Loudness.Decibels(ears.Max(ear => ear.Max(MathF.Abs)));
        if (float.IsNaN(peak) || ears.Any(ear => ear.Any(sample => !float.IsFinite(sample))))
            return "is not a sound: one of its settings makes it grow forever";
        if (peak > HighestPeak)
            return $"has peaks of {peak:F1} dB, above {HighestPeak}: give it a lower level or a softer start";
        if (ears.Max(ear => MathF.Abs(ear.Average())) is var offset && offset > MostOffset)
            return $"is not centred on zero but on {offset:F4}";
        if (score.Loops && ears.Any(HasSeam))
            return "clicks where its end meets its start";
        return null;
    }

    /// <summary>True if the step from the last sample to the first is larger than the usual ones, which would be heard as a click.</summary>
    private static bool HasSeam(float[] ear)
    {
        float largest = 0f;
        int around = Math.Min(ear.Length, Mixer.Rate / 10);
        for (int i = 1; i < around; i++)
            largest = MathF.Max(largest, MathF.Max(MathF.Abs(ear[i] - ear[i - 1]), MathF.Abs(ear[^i] - ear[^(i + 1)])));
        return MathF.Abs(ear[0] - ear[^1]) > 1.5f * largest;
    }

    private static float[] Join(float[][] ears)
    {
        float[] joined = new float[2 * ears[0].Length];
        for (int i = 0; i < joined.Length; i++)
            joined[i] = ears[i % 2][i / 2];
        return joined;
    }
}
