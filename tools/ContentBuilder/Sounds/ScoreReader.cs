namespace ContentBuilder;

/// <summary>
/// Reads a score. "docs/content.md" tells how one is written. A file with "each" or several lines "play" holds several sounds.
/// </summary>
internal sealed class ScoreReader
{
    private const float Louder = 1.35f;
    private const float Softer = 0.65f;
    private const float Inexact = 0.001f;
    private const float UnevenStrength = 10f;       // who is 20 ms late plays up to a tenth louder or softer

    private readonly Source _source;
    private readonly string _name;
    private readonly float _root;
    private readonly Dictionary<string, Instrument> _instruments = [];
    private readonly Dictionary<string, Part> _parts = [];
    private readonly List<Score> _scores = [];
    private Part _part = new("", 1f);
    private ScoreLine? _last;
    private float _tempo = 60f;
    private float _bar;
    private bool _loops;
    private float _level = -20f;
    private float[] _room = [0f, 1f];
    private float _looseness;

    private ScoreReader(Source source, string name, float root)
    {
        _source = source;
        _name = name;
        _root = root;
    }

    public static List<Score> Read(Source source)
    {
        string name = source.Name;
        ScoreLine? each = ScoreLine.Read(source).FirstOrDefault(line => line.Words is ["each", ..]);
        (string Key, float Value)[] roots = each is null ? [("", 440f)] : [.. each.AllSettings()];
        return [.. roots.SelectMany(root => new ScoreReader(source, root.Key == "" ? name : $"{name}_{root.Key}", root.Value).ReadAll())];
    }

    private List<Score> ReadAll()
    {
        foreach (ScoreLine line in ScoreLine.Read(_source))
        {
            _last = line;
            ReadLine(line);
        }
        if (_last is null)
            throw _source.Fail(1, "it holds no notes");
        if (_scores.Count == 0)
            Finish(_last, _parts.Count == 0 ? [_part] : [.. _parts.Values], "");
        return _scores;
    }

    private void ReadLine(ScoreLine line)
    {
        if (line.Words.Count == 0)
            throw line.Fail("a line begins with what it is about: score, instrument, part, play, or the name of an instrument");
        switch (line.Words[0])
        {
            case "score":
                _tempo = line.Number("tempo", _tempo);
                _bar = line.Number("bar", 0f);
                _loops = line.Words.Contains("loop");
                _level = line.Number("level", _level);
                _looseness = line.Number("loose", 0f);
                _room = line.Numbers("room", _room);
                if (_room.Length != 2)
                    throw line.Fail("a room has two numbers: how much of it is heard, and the seconds until it is quiet");
                break;
            case "instrument" when line.Words.Count == 3:
                _instruments[line.Words[1]] = Instrument.Read(line.Words[2], line);
                break;
            case "part" when line.Words.Count == 2:
                _parts[line.Words[1]] = _part = new Part(line.Words[1], line.Number("volume", 1f));
                break;
            case "play":
                Part Named(string name) => _parts.GetValueOrDefault(name) ?? throw line.Fail($"there is no part \"{name}\"");
                Finish(line, [.. line.Words.Skip(1).Select(Named)], line.Text("as"));
                break;
            case "each":
                return;
            case var name when _instruments.TryGetValue(name, out Instrument? instrument):
                ReadNotes(line, instrument);
                break;
            default:
                throw line.Fail($"there is no instrument \"{line.Words[0]}\" above this line");
        }
        line.CheckSettings();
    }

    /// <summary>"A4:2" sounds for two beats, "A4&amp;C5" together, "A4>C5" slides, "-" is silence, "^" and "_" behind a note make it loud or soft.</summary>
    private void ReadNotes(ScoreLine line, Instrument instrument)
    {
        float at = _part.Ends.GetValueOrDefault(instrument);
        float bar = at;
        float beats = 1f;
        foreach (string word in line.Words.Skip(1))
        {
            if (word == "|")
            {
                if (_bar > 0f && MathF.Abs(at - bar - _bar) > Inexact)
                    throw line.Fail($"the bar before beat {at} has {at - bar} beats and not {_bar}");
                bar = at;
                continue;
            }
            string note = word.TrimEnd('^', '_');
            float strength = _part.Volume * (word.Length == note.Length ? 1f : word[^1] == '^' ? Louder : Softer);
            int colon = note.IndexOf(':');
            if (colon >= 0)
            {
                string[] parts = note[(colon + 1)..].Split('/');
                beats = line.Number(parts[0]) / (parts.Length == 2 ? line.Number(parts[1]) : 1f);
                note = note[..colon];
            }
            if (note != "-")
            {
                foreach ((int i, string tone) in note.Split('&').Index())
                {
                    string[] way = tone.Split('>');
                    float begin = at + i * instrument.StrumSeconds * _tempo / 60f;
                    _part.Notes.Add(new Note(instrument, begin, beats, ReadPitch(line, way[0]), ReadPitch(line, way[^1]), strength));
                }
            }
            at += beats;
        }
        if (_bar > 0f && MathF.Abs(MathF.IEEERemainder(at - bar, _bar)) > Inexact)
            throw line.Fail($"the last bar has {at - bar} beats and not {_bar}");
        _part.Ends[instrument] = at;
    }

    private float ReadPitch(ScoreLine line, string text) =>
        Pitch.Read(text, _root) ?? throw line.Fail($"\"{text}\" is no note: write A4, Bb3, a number of Hz, or half tones from the root as +3");

    private void Finish(ScoreLine line, Part[] parts, string ending)
    {
        float second = 60f / _tempo;
        var chance = new Random(0);
        var notes = new List<Note>();
        float begin = 0f;
        foreach (Part part in parts)
        {
            foreach (Note note in part.Notes)
            {
                float late = chance.NextSingle() * _looseness;
                float strength = note.Strength * (1f + (chance.NextSingle() - 0.5f) * _looseness * UnevenStrength);
                notes.Add(note with { Begin = (begin + note.Begin) * second + late, Seconds = note.Seconds * second, Strength = strength });
            }
            float length = part.Ends.Values.DefaultIfEmpty().Max();
            if (_bar > 0f && part.Ends.Values.Any(end => MathF.Abs(end - length) > Inexact))
                throw line.Fail($"in part \"{part.Name}\" one instrument ends before the others");
            begin += length;
        }
        if (notes.Count == 0)
            throw line.Fail("it holds no notes");
        _scores.Add(new Score(ending == "" ? _name : $"{_name}_{ending}", notes, begin * second, _loops, _level, _room[0], _room[1]));
    }

    private sealed class Part(string name, float volume)
    {
        public string Name => name;

        public float Volume => volume;

        public List<Note> Notes { get; } = [];

        /// <summary>The beat at which each instrument has arrived.</summary>
        public Dictionary<Instrument, float> Ends { get; } = [];
    }
}
