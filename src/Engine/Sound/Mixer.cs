namespace Engine;

/// <summary>
/// Mixes everything that plays. The sound device pulls the result from its own thread, with <see cref="Fill"/>. Without a device the world's clock drives the
/// mixer: everything lasts as long as it would be heard, and nothing is decoded.
/// </summary>
public sealed class Mixer : IDisposable
{
    /// <summary>Frames per second, two samples each.</summary>
    public const int Rate = 48_000;

    private const int Block = 1024;
    private const float LongestSilence = 0.5f;      // a device that has asked for nothing for this long is lost

    private readonly float[] _scratch = new float[2 * Block];
    private readonly float[] _volumes = [1f, 1f, 1f];
    private PlayingSound[] _playing = [];                // never changed, only replaced: the device's thread reads it, too
    private int _isBusy;
    private int _fills;
    private int _seenFills;
    private float _silence = LongestSilence;
    private float _owed;
    private volatile bool _isPaused;
    private volatile Exception? _fault;
    private float _level = 1f;

    /// <summary>A device is playing the sound.</summary>
    public bool HasDevice => _silence < LongestSilence;

    internal ReadOnlySpan<PlayingSound> All => _playing;

    /// <summary>Fills the sound device's buffer with interleaved stereo. It never blocks and allocates nothing.</summary>
    public void Fill(Span<float> buffer)
    {
        buffer.Clear();
        Interlocked.Increment(ref _fills);
        if (_isPaused && _level == 0f || Interlocked.Exchange(ref _isBusy, 1) != 0)
            return;
        for (; buffer.Length > 0; buffer = buffer[Math.Min(buffer.Length, 2 * Block)..])
            Mix(buffer[..Math.Min(buffer.Length, 2 * Block)]);
        Volatile.Write(ref _isBusy, 0);
    }

    public void Dispose()
    {
        foreach (PlayingSound playing in _playing)
            playing.Close();
        _playing = [];
    }

    internal float GetVolume(SoundKind kind) => _volumes[(int)kind];

    internal void SetVolume(SoundKind kind, float volume) => _volumes[(int)kind] = volume;

    internal void Add(PlayingSound playing)
    {
        if (HasDevice)
            playing.Open();
        Volatile.Write(ref _playing, [.. _playing, playing]);
    }

    internal void Pause(bool isPaused) => _isPaused = isPaused;

    /// <summary>One frame of the game.</summary>
    internal void Step(float seconds)
    {
        int fills = Volatile.Read(ref _fills);
        _silence = fills == _seenFills ? MathF.Min(_silence + seconds, LongestSilence) : 0f;
        _seenFills = fills;
        if (_fault is { } fault)
            Log.Error(fault, "Mixing a sound");
        _fault = null;
        bool isAnyGone = false;
        foreach (PlayingSound playing in _playing)
        {
            isAnyGone |= playing.IsGone;
            if (HasDevice)
                playing.Open();
        }
        if (isAnyGone)
            DropGone();
        if (!HasDevice && !_isPaused)
            PassSilently(seconds);
    }

    private void PassSilently(float seconds)
    {
        if (Interlocked.Exchange(ref _isBusy, 1) != 0)
            return;
        _owed += seconds * Rate;
        int frames = (int)_owed;
        _owed -= frames;
        foreach (PlayingSound playing in _playing)
            Advance(playing, frames, 1f, [], []);
        Volatile.Write(ref _isBusy, 0);
    }

    private void DropGone()
    {
        foreach (PlayingSound playing in _playing)
        {
            if (playing.IsGone)
                playing.Close();
        }
        Volatile.Write(ref _playing, [.. _playing.Where(playing => !playing.IsGone)]);
    }

    private void Mix(Span<float> sum)
    {
        foreach (PlayingSound playing in Volatile.Read(ref _playing))
            Advance(playing, sum.Length / 2, _volumes[(int)playing.Kind], sum, _scratch);
        float level = _isPaused ? 0f : 1f;
        float rise = (level - _level) / sum.Length;
        for (int i = 0; i < sum.Length; i++)
            sum[i] = SoftClip(sum[i] * (_level += rise));
        _level = level;
    }

    /// <summary>A sound that throws an error ends, and the others play on.</summary>
    private void Advance(PlayingSound playing, int frames, float volume, Span<float> sum, Span<float> scratch)
    {
        try
        {
            playing.Advance(frames, volume, sum, scratch);
        }
        catch (Exception exception)
        {
            _fault = exception;
            playing.End();
        }
    }

    /// <summary>A soft clipper: where many sounds add up, peaks are rounded off, not cut.</summary>
    private static float SoftClip(float sample)
    {
        const float Straight = 0.8f;
        float over = MathF.Abs(sample) - Straight;
        return over <= 0f ? sample : MathF.CopySign(Straight + (1f - Straight) * MathF.Tanh(over / (1f - Straight)), sample);
    }
}
