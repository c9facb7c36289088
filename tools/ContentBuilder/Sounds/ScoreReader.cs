namespace ContentBuilder;

/// <summary>Reads a score; the format is described in docs/content.md. A file with "each" or with several "play" lines contains several sounds.</summary>
internal sealed class ScoreReader
{
    private const float UnevenStrength = 10f;       // with notes up to 20 ms late, their strength varies by up to a tenth
    private const float HighestTake = 0.4f;         // semitones above the first take, or below
    private const float StrengthOfTakes = 0.4f;

    private readonly Source _source;
    private readonly string _name;
    private readonly float _root;
    private readonly Dictionary<string, Instrument> _instruments = [];
    private readonly Dictionary<string, Part> _parts = [];
    private readonly List<Score> _scores = [];
    private Part _part = new("", new Swell(1f, 1f));
    private ScoreLine? _last;
    private float _tempo = 60f;
    private float _bar;
    private bool _loops;
    private float _level = -20f;
    private float[] _room = [0f, 1f];
    private float _looseness;
    private int _takes = 1;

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
            Play(_last, _parts.Count == 0 ? [_part] : [.. _parts.Values], "");
        return _scores;
    }

    private void ReadLine(ScoreLine line)
    {
        if (line.Words.Count == 0)
            throw line.Fail("a line must start with score, instrument, part, play, or the name of an instrument");
        switch (line.Words[0])
        {
            case "score":
                _tempo = line.Number("tempo", _tempo);
                _bar = line.Number("bar", 0f);
                _loops = line.Words.Contains("loop");
                _level = line.Number("level", _level);
                _looseness = line.Number("loose", 0f);
                _takes = (int)line.Number("takes", 1f);
                _room = line.Numbers("room", _room);
                if (_room.Length != 2)
                    throw line.Fail("a room needs two numbers: the level of the reverb, and its length in seconds");
                break;
            case "instrument" when line.Words.Count == 3:
                _instruments[line.Words[1]] = Instrument.Read(line.Words[2], line);
                break;
            case "part" when line.Words.Count == 2 || line.Words is [_, _, "like", _]:
                _part = new Part(line.Words[1], line.Swell("volume"));
                if (line.Words.Count > 2)
                    _part.Take(line, Named(line, line.Words[3]), player => PlayersOf(line.Text(player, player)));
                _parts[line.Words[1]] = _part;
                break;
            case "play":
                Play(line, [.. line.Words.Skip(1).Select(name => Named(line, name))], line.Text("as"));
                break;
            case "each":
                return;
            default:
                foreach (string player in PlayersOf(line.Words[0]))
                    _part.Read(line, player, _bar, _root);
                break;
        }
        line.CheckSettings();
    }

    private Part Named(ScoreLine line, string part) => _parts.GetValueOrDefault(part) ?? throw line.Fail($"there is no part \"{part}\"");

    /// <summary>"box&amp;lute" means two instruments, "-" none.</summary>
    private static string[] PlayersOf(string names) => names == "-" ? [] : names.Split('&');

    private void Play(ScoreLine line, Part[] parts, string ending)
    {
        string name = ending == "" ? _name : $"{_name}_{ending}";
        for (int take = 0; take < _takes; take++)
        {
            List<Note> notes = Play(line, parts, take);
            if (notes.Count == 0)
                throw line.Fail("it holds no notes");
            _scores.Add(new Score(name, notes, parts.Sum(part => part.Length) * 60f / _tempo, _loops, _level, _room[0], _room[1]));
        }
    }

    /// <param name="take">All takes but the first are slightly higher or lower, and their notes vary in strength.</param>
    private List<Note> Play(ScoreLine line, Part[] parts, int take)
    {
        float second = 60f / _tempo;
        var chance = new Random(take);
        float height = take == 0 ? 1f : MathF.Pow(2f, (chance.NextSingle() * 2f - 1f) * HighestTake / 12f);
        float unevenness = _looseness * UnevenStrength + (take == 0 ? 0f : StrengthOfTakes);
        var notes = new List<Note>();
        float begin = 0f;
        foreach (Part part in parts)
        {
            if (_bar > 0f)
                part.CheckEnds(line);
            foreach ((Instrument instrument, WrittenNote note) in part.Notes(_instruments))
            {
                float late = note.Place * instrument.StrumSeconds + chance.NextSingle() * _looseness;
                float strength = note.Strength * (1f + (chance.NextSingle() - 0.5f) * unevenness);
                notes.Add(new Note(instrument, (begin + note.Begin) * second + late, note.Beats * second, note.Hz * height, note.EndHz * height, strength));
            }
            begin += part.Length;
        }
        return notes;
    }
}
