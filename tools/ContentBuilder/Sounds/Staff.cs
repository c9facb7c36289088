namespace ContentBuilder;

/// <summary>The notes of one instrument in a part. Times are in beats.</summary>
/// <param name="begin">Its first line.</param>
internal sealed class Staff(ScoreLine begin)
{
    private const float Louder = 1.35f;
    private const float Softer = 0.65f;
    private const float Inexact = 0.001f;

    private readonly List<WrittenNote> _notes = [];
    private Mark? _refrain;                     // everything from here on is repeated until the part ends
    private Swell _refrainVolume;

    public ScoreLine Begin => begin;

    public float End { get; private set; }

    public bool GoesOn => _refrain is not null;

    private Mark Here => new(End, _notes.Count);

    /// <summary>
    /// "A4:2" lasts two beats, "A4&amp;C5" is a chord, "A4>C5" slides, "-" is a rest; "^" or "_" after a note makes it loud or soft; "%" repeats the previous
    /// bar, and "..." the whole line until the part ends.
    /// </summary>
    /// <param name="bar">The number of beats in a bar; 0 if it is not checked.</param>
    public void Read(ScoreLine line, float bar, float root)
    {
        Mark begin = Here;
        (Mark before, Mark here) = (begin, begin);          // the previous bar, and the current one
        float beats = 1f;
        foreach (string word in line.Words.Skip(1))
        {
            if (GoesOn)
                throw line.Fail("what follows \"...\" is never played");
            switch (word)
            {
                case "|":
                    CheckBar(line, here, bar);
                    (before, here) = (here, Here);
                    break;
                case "%" when before == here:
                    throw line.Fail("there is no bar before \"%\" in this line");
                case "%":
                    Repeat(before, here);
                    break;
                case "..." when End == begin.Beat:
                    throw line.Fail("there is nothing before \"...\" in this line");
                case "...":
                    _refrain = begin;
                    break;
                default:
                    ReadNote(line, word, root, ref beats);
                    break;
            }
        }
        CheckBar(line, here, bar);
        Swell volume = line.Swell("volume");
        if (GoesOn)
            _refrainVolume = volume;
        for (int i = begin.Note; i < _notes.Count && !GoesOn; i++)
            _notes[i] = At(volume, _notes[i], begin.Beat, End);
    }

    public IEnumerable<WrittenNote> Until(float end)
    {
        if (_refrain is not { } refrain)
            return _notes;
        float length = End - refrain.Beat;
        int times = (int)MathF.Ceiling((end - refrain.Beat - Inexact) / length);
        return _notes.Take(refrain.Note).Concat(Enumerable.Range(0, times)
            .SelectMany(time => _notes.Skip(refrain.Note).Select(note => note with { Begin = note.Begin + time * length }))
            .Where(note => note.Begin < end - Inexact)
            .Select(note => At(_refrainVolume, note, refrain.Beat, end)));
    }

    private static WrittenNote At(Swell volume, WrittenNote note, float begin, float end) =>
        note with { Strength = note.Strength * volume.At((note.Begin - begin) / (end - begin)) };

    /// <summary>Reports bars of the wrong length. A note may extend beyond the end of its bar, so there can be several bars between two bar lines.</summary>
    private void CheckBar(ScoreLine line, Mark from, float bar)
    {
        float beats = End - from.Beat;
        if (bar > 0f && MathF.Abs(MathF.IEEERemainder(beats, bar)) > Inexact)
            throw line.Fail($"the bar before beat {End} has {beats} beats and not {bar}");
    }

    private void Repeat(Mark from, Mark to)
    {
        float later = End - from.Beat;
        for (int i = from.Note; i < to.Note; i++)
            _notes.Add(_notes[i] with { Begin = _notes[i].Begin + later });
        End += to.Beat - from.Beat;
    }

    private void ReadNote(ScoreLine line, string word, float root, ref float beats)
    {
        string note = word.TrimEnd('^', '_');
        float strength = word.Length == note.Length ? 1f : word[^1] == '^' ? Louder : Softer;
        int colon = note.IndexOf(':');
        if (colon >= 0)
        {
            string[] parts = note[(colon + 1)..].Split('/');
            beats = line.Number(parts[0]) / (parts.Length == 2 ? line.Number(parts[1]) : 1f);
            note = note[..colon];
        }
        if (note != "-")
        {
            foreach ((int place, string tone) in note.Split('&').Index())
            {
                string[] way = tone.Split('>');
                _notes.Add(new WrittenNote(End, beats, ReadPitch(way[0]), ReadPitch(way[^1]), strength, place));
            }
        }
        End += beats;

        float ReadPitch(string text) =>
            Pitch.Read(text, root) ?? throw line.Fail($"\"{text}\" is not a note: write A4, Bb3, a number of Hz, or semitones from the root, like +3");
    }

    private readonly record struct Mark(float Beat, int Note);
}

/// <param name="Hz">The pitch at the start; it slides to <paramref name="EndHz"/>.</param>
/// <param name="Strength">1 for a normal note.</param>
/// <param name="Place">The index in its chord. When a chord is strummed, each string starts a little later.</param>
internal readonly record struct WrittenNote(float Begin, float Beats, float Hz, float EndHz, float Strength, int Place);
