using NVorbis;

namespace Engine;

/// <summary>
/// Decoded samples. Frame n of a clip that repeats for ever is at n modulo <see cref="Length"/>: for a short clip that is its own length, for a long one that
/// of a ring buffer which a worker keeps filled.
/// </summary>
internal abstract class Samples(SoundClip clip, int length)
{
    private readonly World _world = World.Current;

    protected SoundClip Clip { get; } = clip;

    /// <summary>In frames.</summary>
    protected int Length { get; } = length;

    /// <summary>Interleaved stereo.</summary>
    protected float[] Frames { get; set; } = [];

    /// <summary>Announces what is played next; false while it has not been decoded. The audio thread calls it.</summary>
    public abstract bool Reach(long frame, int count);

    /// <summary>It is no longer played.</summary>
    public virtual void Close()
    {
    }

    /// <summary>Fills <paramref name="buffer"/> from a fractional frame on, advancing by <paramref name="step"/> frames.</summary>
    public void Read(double place, double step, Span<float> buffer)
    {
        float[] frames = Frames;
        int at = (int)((long)place % Length);
        double part = place - Math.Floor(place);
        for (int i = 0; i < buffer.Length; i += 2)
        {
            int next = at + 1 == Length ? 0 : at + 1;
            if (part == 0d)
            {
                buffer[i] = frames[2 * at];
                buffer[i + 1] = frames[2 * at + 1];
            }
            else
            {
                int before = at == 0 ? Length - 1 : at - 1;
                int afterNext = next + 1 == Length ? 0 : next + 1;
                buffer[i] = Interpolate(frames[2 * before], frames[2 * at], frames[2 * next], frames[2 * afterNext], (float)part);
                buffer[i + 1] = Interpolate(frames[2 * before + 1], frames[2 * at + 1], frames[2 * next + 1], frames[2 * afterNext + 1], (float)part);
            }
            part += step;
            int whole = (int)part;
            part -= whole;
            at = (at + whole) % Length;
        }
    }

    /// <summary>For a worker: passes on the clip's file. A damaged one is reported, and leaves silence.</summary>
    protected void WithFile(Action<byte[]> decode)
    {
        try
        {
            if (Clip.Read() is { } file)
                decode(file);
        }
        catch (ObjectDisposedException)
        {
            // its bundle has been closed, so nobody is interested any more
        }
        catch (Exception exception)
        {
            _world.Post(() => Log.Content(Clip.Name, exception.Message));
        }
    }

    protected static VorbisReader Open(byte[] file)
    {
        var reader = new VorbisReader(new MemoryStream(file)) { ClipSamples = false };
        return reader.Channels == 2 ? reader : throw new InvalidDataException("a sound must have two channels");
    }

    /// <summary>Decodes until the buffer is full, or there are no more samples: then the rest is silent.</summary>
    protected static void Decode(VorbisReader reader, Span<float> buffer)
    {
        while (buffer.Length > 0 && reader.ReadSamples(buffer) is > 0 and var count)
            buffer = buffer[count..];
        buffer.Clear();
    }

    /// <summary>Cubic (Catmull-Rom) interpolation between two samples.</summary>
    private static float Interpolate(float before, float from, float to, float after, float part)
    {
        float slope = (to - before) / 2;
        float endSlope = (after - from) / 2;
        float rise = from - to;
        return ((2 * rise + slope + endSlope) * part - 3 * rise - 2 * slope - endSlope) * part * part + slope * part + from;
    }
}
