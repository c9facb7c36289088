namespace Engine;

/// <summary>Each error is kept once, with a count. A play or test with an error has failed.</summary>
public sealed class Log
{
    private readonly Dictionary<string, LogEntry> _entries = [];

    public event Action<LogEntry>? Written;

    public IReadOnlyCollection<LogEntry> Errors => _entries.Values;

    /// <summary>A bug: logged with its stack trace.</summary>
    public static void Error(Exception exception, string doing) =>
        World.Current.Log.Write($"{doing}: {exception}");

    /// <summary>A mistake in content: logged once, with its location. The game goes on without the thing.</summary>
    public static void Content(string location, string reason) =>
        World.Current.Log.Write($"{location}: {reason}");

    /// <summary>Something outside the game: not an error, but useful when looking for the cause of one.</summary>
    public static void Note(string text) =>
        World.Current.Log.Written?.Invoke(new LogEntry(text));

    public void Clear() => _entries.Clear();

    private void Write(string text)
    {
        if (_entries.TryGetValue(text, out LogEntry? existing))
        {
            existing.Count++;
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
