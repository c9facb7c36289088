namespace ContentBuilder;

/// <summary>Tells whoever waits at a terminal how far the work is. What is done at once says nothing.</summary>
internal sealed class ProgressLine : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly Timer? _timer;

    /// <param name="done">From 0 to 1.</param>
    public ProgressLine(Func<float> done)
    {
        if (!Console.IsOutputRedirected)
            _timer = new Timer(_ => Console.Write($"\r{(int)(100f * done())} %"), null, Pause, Pause);
    }

    public void Dispose()
    {
        if (_timer is null)
            return;
        using var written = new ManualResetEvent(false);
        if (_timer.Dispose(written))
            written.WaitOne();
        Console.Write("\r     \r");
    }
}
