namespace Engine;

/// <summary>Errors are kept once each, with a count; a play or a test that meets one has failed.</summary>
public sealed class Log
{
    private readonly Dictionary<string, LogEntry> _entries = [];

    public event Action<LogEntry>? Written;

    public IReadOnlyCollection<LogEntry> Errors => _entries.Values;

    /// <summary>Our own mistake: told with its stack.</summary>
    public static void Error(Exception exception, string doing) =>
        World.Current.Log.Write($"{doing}: {exception}");

    /// <summary>A mistake in content: told with its place, once. The game goes on without the thing.</summary>
    public static void Content(string place, string reason) =>
        World.Current.Log.Write($"{place}: {reason}");

    /// <summary>The world outside: no error, but somebody who looks for one wants to know.</summary>
    public static void Note(string text) =>
        World.Current.Log.Written?.Invoke(new LogEntry(text));

    public void Clear() => _entries.Clear();

    private void Write(string text)
    {
        if (_entries.TryGetValue(text, out LogEntry? known))
        {
            known.Count++;
            return;
        }
        var entry = new LogEntry(text);
        _entries.Add(text, entry);
        Written?.Invoke(entry);
    }
}

public sealed class LogEntry(string text)
{
    public string Text { get; } = text;

    public int Count { get; internal set; } = 1;

    public override string ToString() => Count == 1 ? Text : $"{Text} ({Count} times)";
}
