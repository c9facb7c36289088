namespace ContentBuilder;

/// <summary>A section of a score with the notes of all instruments.</summary>
internal sealed class Part(string name, Swell volume)
{
    private const float Inexact = 0.001f;

    private readonly Dictionary<string, Staff> _staves = [];
    private readonly HashSet<string> _taken = [];           // instruments whose notes are copied from another part, until they have lines of their own here

    /// <summary>In beats. Instruments that repeat a line until the end only count if all do.</summary>
    public float Length => _staves.Values.MaxBy(staff => (!staff.GoesOn, staff.End))?.End ?? 0f;

    public void Read(ScoreLine line, string player, float bar, float root)
    {
        if (_taken.Remove(player) || !_staves.ContainsKey(player))
            _staves[player] = new Staff(line);
        _staves[player].Read(line, bar, root);
    }

    /// <summary>Copies the notes of another part.</summary>
    /// <param name="playersOf">Returns which instruments play the notes of an instrument here; often it is the same one.</param>
    public void Take(ScoreLine line, Part other, Func<string, string[]> playersOf)
    {
        foreach ((string there, Staff staff) in other._staves)
        {
            foreach (string player in playersOf(there))
            {
                if (!_staves.TryAdd(player, staff))
                    throw line.Fail($"\"{player}\" would play the notes of two instruments");
                _taken.Add(player);
            }
        }
    }

    /// <summary>All notes, with the volume of this part.</summary>
    public IEnumerable<(Instrument Instrument, WrittenNote Note)> Notes(IReadOnlyDictionary<string, Instrument> instruments)
    {
        float length = Length;
        foreach ((string player, Staff staff) in _staves)
        {
            Instrument instrument = instruments.GetValueOrDefault(player) ?? throw staff.Begin.Fail($"there is no instrument \"{player}\"");
            foreach (WrittenNote note in staff.Until(length))
                yield return (instrument, note with { Strength = note.Strength * volume.At(note.Begin / length) });
        }
    }

    /// <summary>Reports an instrument that ends before the others: probably some bars are missing.</summary>
    public void CheckEnds(ScoreLine line)
    {
        float length = Length;
        if (_staves.FirstOrDefault(staff => !staff.Value.GoesOn && MathF.Abs(staff.Value.End - length) > Inexact) is { Value: not null } early)
            throw line.Fail($"in part \"{name}\" one instrument ends before the others: {early.Key}, at beat {early.Value.End} of {length}");
    }
}
