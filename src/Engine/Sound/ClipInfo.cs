namespace Engine;

/// <summary>Length and loudness of a sound, computed by the content builder, so that it need not be decoded for them.</summary>
/// <param name="Rate">Frames per second; a frame is one sample for each channel.</param>
/// <param name="Loudness">How loud it is <see cref="LoudnessRate"/> times a second: the root of the mean amplitude, 255 for the loudest there can be.</param>
public sealed record ClipInfo(int Rate, int Frames, byte[] Loudness)
{
    public const int LoudnessRate = 50;

    /// <summary>Measures interleaved stereo samples.</summary>
    public static ClipInfo Of(int rate, ReadOnlySpan<float> frames)
    {
        int part = 2 * rate / LoudnessRate;
        byte[] loudness = new byte[(frames.Length + part - 1) / part];
        for (int i = 0; i < loudness.Length; i++)
        {
            ReadOnlySpan<float> samples = frames.Slice(i * part, Math.Min(part, frames.Length - i * part));
            float sum = 0f;
            foreach (float sample in samples)
                sum += MathF.Abs(sample);
            loudness[i] = (byte)MathF.Round(255f * MathF.Sqrt(MathF.Min(1f, sum / samples.Length)));
        }
        return new ClipInfo(rate, frames.Length / 2, loudness);
    }

    public static ClipInfo Load(byte[] saved) =>
        new(BitConverter.ToInt32(saved, 0), BitConverter.ToInt32(saved, 4), saved[8..]);

    public byte[] Save() => [.. BitConverter.GetBytes(Rate), .. BitConverter.GetBytes(Frames), .. Loudness];
}
