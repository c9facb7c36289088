namespace Engine;

// What the mixer does with it, on the sound device's thread while there is one.
public sealed partial class PlayingSound
{
    private volatile PlayingSound? _before;              // it begins where this one ends
    private volatile Fade _fade = Fade.In(0f);
    private volatile Samples? _samples;
    private volatile bool _isDone;
    private volatile bool _isCut;                   // stopped at once: over for the game, some milliseconds before it is silent
    private double _place;                          // in frames, from the start of the first loop
    private long _end;
    private double _jump = double.NaN;
    private bool _hasBegun;
    private float _level = 1f;
    private float _gain;
    private float _tail;
    private int _endInBlock;

    /// <summary>Nothing of it is heard any more, not even the tail of its filter.</summary>
    internal bool IsGone { get; private set; }

    internal void FadeIn(float seconds)
    {
        _level = seconds > 0f ? 0f : 1f;
        _fade = Fade.In(seconds);
    }

    /// <summary>Ends it at once, even if its tail could still be heard.</summary>
    internal void End() => _isDone = IsGone = true;

    /// <summary>Has its samples decoded: there is a device that wants them.</summary>
    internal void Open() => _samples ??= Clip.Open((long)_place);

    internal void Close() => _samples?.Close();

    /// <summary>Advances by this many frames and adds them to <paramref name="sum"/>, which is empty while there is no device.</summary>
    /// <param name="scratch">A scratch buffer.</param>
    internal void Advance(int frames, float volume, Span<float> sum, Span<float> scratch)
    {
        Fade fade = _fade;
        if (fade.End == FadeEnd.Stop && (_level == 0f || !_hasBegun))
            End();
        if (IsGone || _level == 0f && fade.End == FadeEnd.Pause || !IsDue(out int begin))
            return;
        double jump = Interlocked.Exchange(ref _jump, double.NaN);
        if (!double.IsNaN(jump))
            _place = Math.Floor(_place / Clip.Frames) * Clip.Frames + jump;

        frames -= begin;
        double step = (double)Pitch * Clip.Rate / Mixer.Rate;
        int count = _isDone ? 0 : (int)Math.Clamp(Math.Ceiling((_end - _place) / step), 0d, frames);
        if (!sum.IsEmpty && !Read(step, count, scratch = scratch[..(2 * frames)]))
            return;
        _level = fade.Next(_level, frames);
        float gain = Volume * volume * MathF.Sin(_level * MathF.PI / 2f);       // an equal-power cross-fade
        if (!sum.IsEmpty)
            Add(scratch, sum[(2 * begin)..], _hasBegun ? _gain : gain, gain);
        _gain = gain;
        _hasBegun = true;
        _place += count * step;
        _endInBlock = begin + count;
        _tail -= frames;
        if (!_isDone && _place >= _end)
        {
            _tail = (Filter?.TailSeconds ?? 0f) * Mixer.Rate;
            _isDone = true;
        }
        if (_isDone && _tail <= 0f || _level == 0f && fade.End == FadeEnd.Stop)
            End();
    }

    /// <summary>Whether it is its turn, and from which frame of this block on.</summary>
    private bool IsDue(out int begin)
    {
        begin = 0;
        if (_before is not { } before)
            return true;
        if (!before.IsOver)
            return false;
        if (before._fade.End == FadeEnd.Stop)
        {
            End();
            return false;
        }
        begin = before._endInBlock;
        _before = null;
        return true;
    }

    /// <summary>Reads the clip and applies the filter; false while the clip is still being decoded.</summary>
    private bool Read(double step, int count, Span<float> buffer)
    {
        if (count > 0)
        {
            if (_samples?.Reach((long)_place, (int)(count * step) + 1) != true)
                return false;
            _samples.Read(_place, step, buffer[..(2 * count)]);
        }
        buffer[(2 * count)..].Clear();
        Filter?.Process(buffer);
        return true;
    }

    private static void Add(ReadOnlySpan<float> buffer, Span<float> sum, float gain, float endGain)
    {
        float rise = (endGain - gain) / buffer.Length;
        for (int i = 0; i < buffer.Length; i++)
            sum[i] += buffer[i] * (gain += rise);
    }
}
