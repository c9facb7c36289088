using System.Globalization;
using System.Text;

namespace Game.Debug;

/// <summary>Keeps the last lines of the log for reports, and shows the newest of them if it has a text for that.</summary>
public sealed class LogCatcher : Component
{
    private const int Most = 100;
    private const int MostShown = 16;

    public Engine.Text? Shown;                          // set by the scene file

    private readonly Queue<(DateTime Time, LogEntry Entry)> _lines = new(Most);

    /// <summary>Oldest first; errors come with their stack trace.</summary>
    public string Text => string.Concat(_lines.Select(line =>
        $"{line.Time.ToString("MM/dd HH:mm:ss.fff", CultureInfo.InvariantCulture)} : {(World.Current.Log.Errors.Contains(line.Entry) ? "Error" : "Log")} : {line.Entry.Text}\n"));

    public ReportFile ToFile(string name) => new(name, Encoding.UTF8.GetBytes(Text));

    protected override void OnCreated() => World.Current.Log.Written += Keep;

    protected override void OnDestroyed() => World.Current.Log.Written -= Keep;

    private void Keep(LogEntry entry)
    {
        if (_lines.Count == Most)
            _lines.Dequeue();
        _lines.Enqueue((Clock.Date, entry));
        Shown?.Value = string.Join('\n', _lines.TakeLast(MostShown).Select(line => line.Entry.Text.Replace("<", "<\u200B", StringComparison.Ordinal)));
    }
}
