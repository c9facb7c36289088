namespace ContentBuilder;

/// <summary>Renders a score: all of its notes, with one reverb, at the requested loudness.</summary>
internal static class Synthesiser
{
    private const int NotesAtOnce = 16;
    private const float Quiet = 0.001f;           // relative to the maximum

    /// <summary>Returns the left and the right channel.</summary>
    public static float[][] Play(Score score)
    {
        float[] frames = new float[2 * LengthOf(score)];
        foreach (Note[] notes in score.Notes.Chunk(NotesAtOnce))            // all notes at the same time would need too much memory
        {
            var played = new PlayedNote[notes.Length];
            Parallel.For(0, notes.Length, i => played[i] = notes[i].Instrument.Play(notes[i]));
            foreach (PlayedNote note in played)
                Add(note, frames);
        }
        AddRoom(score, frames);
        float[][] channels = Split(score.Loops ? frames : Cut(frames));
        float loudness = channels.Select(Loudness.Weighted).Max(score.Loops ? Loudness.OfAll : Loudness.Of);
        foreach (float[] channel in channels)
            Loudness.Multiply(channel, MathF.Pow(10f, score.Level / 20f) / loudness);
        return channels;
    }

    /// <summary>The length in frames: until the last note and the reverb have died away, unless it is a loop.</summary>
    private static int LengthOf(Score score)
    {
        float seconds = score.Seconds;
        if (!score.Loops)
            seconds = score.Notes.Max(note => note.Begin + note.Instrument.SecondsOf(note)) + (score.RoomShare > 0f ? score.RoomSeconds : 0f);
        return (int)MathF.Ceiling(seconds * Mixer.Rate);
    }

    /// <summary>Adds a note. In a loop, what still rings at the end is added at the start.</summary>
    private static void Add(in PlayedNote note, float[] frames)
    {
        int place = 2 * (int)(note.Begin * Mixer.Rate) % frames.Length;
        for (int i = 0; i < note.Left.Length; i++)
        {
            frames[place] += note.Left[i] * note.LeftVolume;
            frames[place + 1] += note.Right[i] * note.RightVolume;
            place = place + 2 == frames.Length ? 0 : place + 2;
        }
    }

    private static void AddRoom(Score score, float[] frames)
    {
        if (score.RoomShare == 0f)
            return;
        var room = new Reverb(score.RoomSeconds, score.RoomShare);
        if (score.Loops)                                            // the reverb of the end can still be heard at the start
        {
            float[] before = new float[2 * (int)(score.RoomSeconds * Mixer.Rate)];
            for (int i = 1; i <= before.Length; i++)
                before[^i] = frames[^((i - 1) % frames.Length + 1)];
            room.Process(before);
        }
        room.Process(frames);
    }

    /// <summary>Cuts off the silence at the end, with a short fade.</summary>
    private static float[] Cut(float[] frames)
    {
        const int Fade = Mixer.Rate / 100;
        int end = frames.Length;
        float quiet = Quiet * frames.Max(MathF.Abs);
        while (end > 2 && MathF.Abs(frames[end - 1]) < quiet && MathF.Abs(frames[end - 2]) < quiet)
            end -= 2;
        float[] cut = frames[..end];
        for (int i = 0; i < Math.Min(2 * Fade, end); i++)
            cut[end - 1 - i] *= i / 2 / (float)Fade;
        return cut;
    }

    private static float[][] Split(float[] frames)
    {
        float[][] channels = [new float[frames.Length / 2], new float[frames.Length / 2]];
        for (int i = 0; i < frames.Length; i++)
            channels[i % 2][i / 2] = frames[i];
        return channels;
    }
}
