using System.Diagnostics;
using System.Globalization;

namespace Desktop;

/// <summary>Measures frame times, without the wait between frames, and what else the frames cost.</summary>
internal sealed class FrameStats
{
    private readonly List<float> _frames = new(8192);
    private double? _firstPicture;
    private long _begun;
    private long _bytesBegun;
    private long _bytes;
    private int _drawCalls;
    private TimeSpan _workBegun = Environment.CpuUsage.TotalTime;

    public void Begin()
    {
        _begun = Stopwatch.GetTimestamp();
        _bytesBegun = GC.GetAllocatedBytesForCurrentThread();
    }

    public void End(int drawCalls)
    {
        _drawCalls = drawCalls;
        _bytes += GC.GetAllocatedBytesForCurrentThread() - _bytesBegun;
        if (_frames.Count < _frames.Capacity)
            _frames.Add((float)Stopwatch.GetElapsedTime(_begun).TotalMilliseconds);
    }

    /// <summary>Notes how long after the start of the process the title appeared.</summary>
    public void FirstPicture() => _firstPicture ??= (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    /// <summary>Starts over, as after a scene change.</summary>
    public void Restart()
    {
        _frames.Clear();
        _bytes = 0;
        _workBegun = Environment.CpuUsage.TotalTime;
    }

    /// <summary>Returns one line of JSON about all frames since the last call or scene change.</summary>
    public string Take()
    {
        List<float> sorted = [.. _frames.Order()];
        float At(double share) => sorted.Count == 0 ? 0f : sorted[(int)(share * (sorted.Count - 1))];

        string line = string.Create(CultureInfo.InvariantCulture,
            $"{{\"first_picture_ms\": {_firstPicture ?? 0:F0}, \"frame_ms_median\": {At(0.5):F2}, \"frame_ms_p99\": {At(0.99):F2}, " +
            $"\"work_ms\": {(Environment.CpuUsage.TotalTime - _workBegun).TotalMilliseconds / Math.Max(1, sorted.Count):F2}, " +
            $"\"bytes_per_frame\": {_bytes / Math.Max(1, sorted.Count)}, \"draw_calls\": {_drawCalls}, " +
            $"\"peak_mb\": {Process.GetCurrentProcess().PeakWorkingSet64 / 1048576}}}");
        Restart();
        return line;
    }
}
