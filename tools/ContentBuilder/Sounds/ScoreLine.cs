using System.Globalization;

namespace ContentBuilder;

/// <summary>A line of a score: words, and options in the form key=value.</summary>
internal sealed class ScoreLine
{
    private const int MostDepth = 3;

    private readonly string _location;
    private readonly Dictionary<string, string> _settings = [];
    private readonly List<string> _validKeys = [];

    private ScoreLine(string location, string text)
    {
        _location = location;
        foreach (string word in text.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (word[0] == '#')
                break;
            int equals = word.IndexOf('=');
            if (equals < 0)
                Words.Add(word);
            else if (!_settings.TryAdd(word[..equals], word[(equals + 1)..]))
                throw Fail($"\"{word[..equals]}\" occurs twice");
        }
    }

    public List<string> Words { get; } = [];

    /// <summary>Reads all lines that are not empty. A "#" at the start of a word starts a comment; "use FILE" is replaced by the lines of that file.</summary>
    public static IEnumerable<ScoreLine> Read(Source source) => Read(source, source.Path, source.Text(), depth: 0);

    public ContentException Fail(string reason) => new($"{_location}: {reason}");

    public string Text(string key, string usual = "")
    {
        _validKeys.Add(key);
        return _settings.GetValueOrDefault(key, usual);
    }

    public float Number(string key, float usual) => Text(key) is { Length: > 0 } text ? Number(text) : usual;

    public float[] Numbers(string key, params float[] usual) => Text(key) is { Length: > 0 } text ? [.. text.Split(',').Select(part => Number(part))] : usual;

    public Swell Swell(string key)
    {
        string[] way = Text(key, "1").Split('>');
        return new Swell(Number(way[0]), Number(way[^1]));
    }

    public float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw Fail($"\"{text}\" is not a number");

    public IEnumerable<(string Key, float Value)> AllSettings()
    {
        _validKeys.AddRange(_settings.Keys);
        return _settings.Select(setting => (setting.Key, Number(setting.Value)));
    }

    /// <summary>Reports options that have not been read: they are mistakes.</summary>
    public void CheckSettings()
    {
        if (_settings.Keys.FirstOrDefault(key => !_validKeys.Contains(key)) is { } wrong)
            throw Fail($"there is no \"{wrong}\" here; there are {string.Join(", ", _validKeys)}");
    }

    private static IEnumerable<ScoreLine> Read(Source source, string path, string text, int depth)
    {
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            var line = new ScoreLine($"{path}({i + 1})", lines[i]);
            if (depth < MostDepth && line.Words is ["use", var other])
            {
                Source file = source.Other(other) ?? throw line.Fail($"there is no file \"{other}\"");
                foreach (ScoreLine used in Read(source, other, file.Text(), depth + 1))
                    yield return used;
            }
            else if (line.Words.Count + line._settings.Count > 0)
            {
                yield return line;
            }
        }
    }
}
