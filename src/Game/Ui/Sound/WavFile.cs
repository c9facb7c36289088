using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Game.Ui;

/// <summary>A sound file as written by developers' tools: 16 bits per sample, mono or stereo.</summary>
/// <param name="Rate">Frames per second.</param>
/// <param name="Frames">Interleaved stereo.</param>
internal sealed record WavFile(int Rate, float[] Frames)
{
    private const int Head = 12;
    private const int PartHead = 8;

    /// <summary>Returns null if there is no such file, or if it has another format.</summary>
    public static WavFile? Read(string file)
    {
        try
        {
            return Read(File.ReadAllBytes(file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentOutOfRangeException)
        {
            return null;
        }
    }

    private static WavFile? Read(ReadOnlySpan<byte> file)
    {
        int channels = 0;
        int rate = 0;
        for (int at = Head; at + PartHead <= file.Length;)
        {
            ReadOnlySpan<byte> kind = file.Slice(at, 4);
            int length = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            ReadOnlySpan<byte> part = file.Slice(at + PartHead, Math.Min(length, file.Length - at - PartHead));
            if (kind.SequenceEqual("fmt "u8))
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                if (channels is not (1 or 2) || BinaryPrimitives.ReadInt16LittleEndian(part[14..]) != 16)
                    return null;
            }
            else if (kind.SequenceEqual("data"u8) && channels > 0)
            {
                return new WavFile(rate, ToFrames(MemoryMarshal.Cast<byte, short>(part), channels));
            }
            at += PartHead + length + length % 2;
        }
        return null;
    }

    private static float[] ToFrames(ReadOnlySpan<short> samples, int channels)
    {
        float[] frames = new float[samples.Length / channels * 2];
        for (int i = 0; i < frames.Length; i++)
            frames[i] = samples[channels == 2 ? i : i / 2] / 32768f;
        return frames;
    }
}
