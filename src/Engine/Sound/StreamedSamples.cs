using NVorbis;

namespace Engine;

/// <summary>A long clip: its own thread decodes it into a ring buffer, half a second ahead, and starts again at its end.</summary>
internal sealed class StreamedSamples : Samples
{
    private const int Ring = 32_768;
    private const int Portion = 4096;
    private const int CrossFadeFrames = 256;
    private const int Around = 4;               // frames on either side that the interpolation reads

    private long _position;
    private long _begin;                        // the frames from _begin up to _end are decoded
    private long _end;
    private volatile bool _isClosed;

    public StreamedSamples(SoundClip clip, long frame) : base(clip, Ring)
    {
        _position = _begin = _end = frame;
        new Thread(Run) { IsBackground = true, Name = clip.Name }.Start();
    }

    public override bool Reach(long frame, int count)
    {
        Volatile.Write(ref _position, frame);
        return frame >= Volatile.Read(ref _begin) && frame + count + Around <= Volatile.Read(ref _end);
    }

    public override void Close() => _isClosed = true;

    private void Run()
    {
        Frames = new float[2 * Ring];
        WithFile(Stream);
        Frames.AsSpan().Clear();                // nobody listens any more, or the file is damaged
        Volatile.Write(ref _end, long.MaxValue);
        Volatile.Write(ref _begin, 0);
    }

    private void Stream(byte[] file)
    {
        VorbisReader? reader = null;
        while (!_isClosed)
        {
            long position = Volatile.Read(ref _position);
            if (position < _begin || position > _end)
            {
                Volatile.Write(ref _begin, long.MaxValue);
                Volatile.Write(ref _end, position);
                Volatile.Write(ref _begin, position);
                reader = null;
            }
            int inRing = (int)(_end % Ring);
            int inClip = (int)(_end % Clip.Frames);
            int count = Math.Min(Portion, Math.Min(Ring - inRing, Clip.Frames - inClip));
            if (_end + count > position + Ring - Around)
            {
                Thread.Sleep(20);
                continue;
            }
            VorbisReader? ended = inClip == 0 ? reader : null;
            if (reader is null || inClip == 0)
                reader = OpenAt(inClip, file);
            Span<float> decoded = Frames.AsSpan(2 * inRing, 2 * count);
            Decode(reader, decoded);
            if (ended is not null)
                CrossFade(ended, decoded[..(2 * Math.Min(CrossFadeFrames, count))]);
            Volatile.Write(ref _end, _end + count);
        }
    }

    /// <summary>
    /// Compression is lossy, so the end of a loop does not quite match its start: one would hear a faint tick. The file of a loop continues a little beyond its
    /// end, and is cross-faded from there into the start.
    /// </summary>
    private static void CrossFade(VorbisReader ended, Span<float> begin)
    {
        Span<float> beyond = new float[begin.Length];
        Decode(ended, beyond);
        for (int i = 0; i < begin.Length; i++)
            begin[i] = float.Lerp(beyond[i], begin[i], (i / 2 + 1f) / (begin.Length / 2));
    }

    /// <summary>Decodes everything before that frame, since the reader's own seeking is not exact.</summary>
    private static VorbisReader OpenAt(int frame, byte[] file)
    {
        VorbisReader reader = Open(file);
        Span<float> skipped = new float[2 * Portion];
        for (; frame > 0; frame -= Math.Min(frame, Portion))
            Decode(reader, skipped[..(2 * Math.Min(frame, Portion))]);
        return reader;
    }
}
