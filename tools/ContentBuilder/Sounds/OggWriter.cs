using OggVorbisEncoder;

namespace ContentBuilder;

/// <summary>Encodes samples as Ogg Vorbis. The same samples always result in the same bytes.</summary>
public static class OggWriter
{
    private const int Portion = 1024;
    private const float Quality = 0.5f;         // from 0 to 1, but at higher values the encoder writes broken files
    private const int Serial = 1;               // the id of the stream; each file contains only one
    private const int Lost = 1024;
    private const int Beyond = 2048;

    /// <param name="channels">The left and the right channel, which have the same length.</param>
    /// <param name="repeats">True for a loop.</param>
    public static byte[] Write(float[][] channels, bool repeats)
    {
        float[][] widened = [.. channels.Select(channel => Widen(channel, repeats))];
        VorbisInfo info = VorbisInfo.InitVariableBitRate(widened.Length, Mixer.Rate, Quality);
        var stream = new OggStream(Serial);
        using var file = new MemoryStream();
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(stream, file, isLast: true);

        ProcessingState state = ProcessingState.Create(info);
        for (int i = 0; i < widened[0].Length; i += Portion)
        {
            state.WriteData(widened, Math.Min(Portion, widened[0].Length - i), i);
            WritePackets(state, stream, file);
        }
        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, isLast: true);
        return file.ToArray();
    }

    /// <summary>The encoder drops the first frames and is inaccurate at the end, so some samples are added on both sides.</summary>
    private static float[] Widen(float[] samples, bool repeats)
    {
        float[] wide = new float[Lost + samples.Length + Beyond];
        samples.CopyTo(wide, Lost);
        for (int i = 1; i <= Lost && repeats; i++)
            wide[Lost - i] = samples[^((i - 1) % samples.Length + 1)];
        for (int i = 0; i < Beyond && repeats; i++)
            wide[Lost + samples.Length + i] = samples[i % samples.Length];
        return wide;
    }

    private static void WritePackets(ProcessingState state, OggStream stream, MemoryStream file)
    {
        while (!stream.Finished && state.PacketOut(out OggPacket packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, isLast: false);
        }
    }

    private static void WritePages(OggStream stream, MemoryStream file, bool isLast)
    {
        while (stream.PageOut(out OggPage page, isLast))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
