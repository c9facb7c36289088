namespace ContentBuilder;

/// <summary>Renders a score: all of its notes, with one reverb, at the requested loudness.</summary>
internal static class Synthesiser
{
    private const int NotesAtOnce = 16;
    private const float Quiet = 0.001f;           // relative to the maximum

    /// <summary>Returns the left and the right channel.</summary>
    public static float[][] Play(Score score)
    {
        float[] ears = new float[2 * LengthOf(score)];
        foreach (Note[] notes in score.Notes.Chunk(NotesAtOnce))            // all notes at the same time would need too much memory
        {
            var played = new PlayedNote[notes.Length];
            Parallel.For(0, notes.Length, i => played[i] = notes[i].Instrument.Play(notes[i]));
            foreach (PlayedNote note in played)
                Add(note, ears);
        }
        AddRoom(score, ears);
        float[][] split = Split(score.Loops ? ears : Cut(ears));
        float loudness = split.Select(Loudness.AsHeard).Max(score.Loops ? Loudness.OfAll : Loudness.Of);
        foreach (float[] ear in split)
            Loudness.Multiply(ear, MathF.Pow(10f, score.Level / 20f) / loudness);
        return split;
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
    private static void Add(in PlayedNote note, float[] ears)
    {
        int place = 2 * (int)(note.Begin * Mixer.Rate) % ears.Length;
        for (int i = 0; i < note.Left.Length; i++)
        {
            ears[place] += note.Left[i] * note.LeftVolume;
            ears[place + 1] += note.Right[i] * note.RightVolume;
            place = place + 2 == ears.Length ? 0 : place + 2;
        }
    }

    private static void AddRoom(Score score, float[] ears)
    {
        if (score.RoomShare == 0f)
            return;
        var room = new Reverb(score.RoomSeconds, score.RoomShare);
        if (score.Loops)                                            // the reverb of the end can still be heard at the start
        {
            float[] before = new float[2 * (int)(score.RoomSeconds * Mixer.Rate)];
            for (int i = 1; i <= before.Length; i++)
                before[^i] = ears[^((i - 1) % ears.Length + 1)];
            room.Process(before);
        }
        room.Process(ears);
    }

    /// <summary>Cuts off the silence at the end, with a short fade.</summary>
    private static float[] Cut(float[] ears)
    {
        const int Fade = Mixer.Rate / 100;
        int end = ears.Length;
        float quiet = Quiet * ears.Max(MathF.Abs);
        while (end > 2 && MathF.Abs(ears[end - 1]) < quiet && MathF.Abs(ears[end - 2]) < quiet)
            end -= 2;
        float[] cut = ears[..end];
        for (int i = 0; i < Math.Min(2 * Fade, end); i++)
            cut[end - 1 - i] *= i / 2 / (float)Fade;
        return cut;
    }

    private static float[][] Split(float[] ears)
    {
        float[][] split = [new float[ears.Length / 2], new float[ears.Length / 2]];
        for (int i = 0; i < ears.Length; i++)
            split[i % 2][i / 2] = ears[i];
        return split;
    }
}
