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
                float[][] channels = Synthesiser.Play(score);
                if (Fault(score, channels) is { } fault)
                    throw source.Fail(1, $"{score.Name} {fault}");
                output.Add(score.Name + SoundClip.ExtensionOfTake(SoundClip.Extension, i + 1), ClipInfo.Of(Mixer.Rate, Join(channels)).Save());
                output.Add(score.Name + SoundClip.ExtensionOfTake(SoundClip.SamplesExtension, i + 1), OggWriter.Write(channels, score.Loops));
            }
        }
    }

    /// <summary>Returns what is wrong with the sound; null if nothing is.</summary>
    private static string? Fault(Score score, float[][] channels)
    {
        float peak = Loudness.Decibels(channels.Max(channel => channel.Max(MathF.Abs)));
        if (float.IsNaN(peak) || channels.Any(channel => channel.Any(sample => !float.IsFinite(sample))))
            return "is not a sound: one of its settings makes it grow forever";
        if (peak > HighestPeak)
            return $"has peaks of {peak:F1} dB, above {HighestPeak}: give it a lower level or a softer start";
        if (channels.Max(channel => MathF.Abs(channel.Average())) is var offset && offset > MostOffset)
            return $"is not centred on zero but on {offset:F4}";
        if (score.Loops && channels.Any(HasSeam))
            return "clicks where its end meets its start";
        return null;
    }

    /// <summary>True if the step from the last sample to the first is larger than the usual ones, which would be heard as a click.</summary>
    private static bool HasSeam(float[] samples)
    {
        float largest = 0f;
        int around = Math.Min(samples.Length, Mixer.Rate / 10);
        for (int i = 1; i < around; i++)
            largest = MathF.Max(largest, MathF.Max(MathF.Abs(samples[i] - samples[i - 1]), MathF.Abs(samples[^i] - samples[^(i + 1)])));
        return MathF.Abs(samples[0] - samples[^1]) > 1.5f * largest;
    }

    private static float[] Join(float[][] channels)
    {
        float[] joined = new float[2 * channels[0].Length];
        for (int i = 0; i < joined.Length; i++)
            joined[i] = channels[i % 2][i / 2];
        return joined;
    }
}
