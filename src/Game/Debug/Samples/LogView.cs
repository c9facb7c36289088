namespace Game.Debug;

/// <summary>What the log has said last, on the screen.</summary>
public sealed class LogView : Component
{
    private const int Most = 16;

    public Text Lines = null!;                          // set by the scene file

    private readonly Queue<string> _lines = new(Most);

    protected override void OnCreated() => World.Current.Log.Written += Show;

    protected override void OnDestroyed() => World.Current.Log.Written -= Show;

    private void Show(LogEntry entry)
    {
        if (_lines.Count == Most)
            _lines.Dequeue();
        _lines.Enqueue(entry.Text.Replace("<", "<\u200B", StringComparison.Ordinal));
        Lines.Value = string.Join('\n', _lines);
    }
}
