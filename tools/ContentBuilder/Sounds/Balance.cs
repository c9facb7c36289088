namespace ContentBuilder;

/// <summary>Shows how loud each instrument is relative to the whole, for people who cannot listen to the sounds.</summary>
public static class Balance
{
    private const int Moments = 10;                 // measurements per second
    private const float Inaudible = 0.0001f;

    /// <summary>Returns the balance of all scores whose path contains one of the words.</summary>
    public static IEnumerable<string> Of(string content, IReadOnlyCollection<string> words) =>
        Directory.EnumerateFiles(content, "*.score", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(content, path).Replace('\\', '/'))
            .Where(path => words.Any(word => path.Contains(word, StringComparison.OrdinalIgnoreCase)))
            .Order(StringComparer.Ordinal)
            .SelectMany(path => ScoreReader.Read(new Source(content, path)))
            .SelectMany(Of);

    private static IEnumerable<string> Of(Score score)
    {
        float[][] channels = Synthesiser.Play(score);
        yield return $"{score.Name}: {score.Seconds:F1} s at {score.Level} dB, peaks at {Loudness.Decibels(channels.Max(channel => channel.Max(MathF.Abs))):F1} dB";

        var players = score.Notes.GroupBy(note => note.Instrument)
            .Select(notes => (notes.Key.Name, Powers: PowersOf(notes, channels[0].Length)))
            .ToArray();
        float[] all = [.. Enumerable.Range(0, players[0].Powers.Length).Select(moment => players.Sum(player => player.Powers[moment]))];
        foreach ((string name, float[] powers) in players.OrderByDescending(player => player.Powers.Sum()))
        {
            int[] audible = [.. Enumerable.Range(0, all.Length).Where(moment => powers[moment] > Inaudible * all[moment])];
            if (audible.Length == 0)
            {
                yield return $"  {name,-10}is never heard";
                continue;
            }
            float share = audible.Sum(moment => powers[moment]) / audible.Sum(moment => all[moment]);
            yield return $"  {name,-10}{10f * MathF.Log10(share),6:F1} dB while it plays, {100f * audible.Length / all.Length,3:F0} % of the time";
        }
    }

    /// <summary>At each moment, without the reverb.</summary>
    private static float[] PowersOf(IEnumerable<Note> notes, int frames)
    {
        const int Length = Mixer.Rate / Moments;
        float[] powers = new float[frames / Length + 1];
        foreach (PlayedNote note in notes.AsParallel().Select(note => note.Instrument.Play(note)))
        {
            float volume = (note.LeftVolume * note.LeftVolume + note.RightVolume * note.RightVolume) / 2f;
            float[] weighted = Loudness.Weighted(note.Left);
            for (int i = 0; i < weighted.Length; i++)
                powers[((int)(note.Begin * Mixer.Rate) + i) / Length % powers.Length] += weighted[i] * weighted[i] * volume;
        }
        return powers;
    }
}
