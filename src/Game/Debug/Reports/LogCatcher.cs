using System.Globalization;
using System.Text;

namespace Game.Debug;

/// <summary>Keeps the last lines of the log, for whoever reports something.</summary>
public sealed class LogCatcher : Component
{
    private const int Most = 100;

    private readonly Queue<string> _lines = new(Most);

    /// <summary>From the oldest; an error with its stack.</summary>
    public string Text => string.Concat(_lines.Select(line => $"{line}\n"));

    public ReportFile ToFile(string name) => new(name, Encoding.UTF8.GetBytes(Text));

    protected override void OnCreated() => World.Current.Log.Written += Keep;

    protected override void OnDestroyed() => World.Current.Log.Written -= Keep;

    private void Keep(LogEntry entry)
    {
        if (_lines.Count == Most)
            _lines.Dequeue();
        string kind = World.Current.Log.Errors.Contains(entry) ? "Error" : "Log";
        _lines.Enqueue($"{Clock.Date.ToString("MM/dd HH:mm:ss.fff", CultureInfo.InvariantCulture)} : {kind} : {entry.Text}");
    }
}
