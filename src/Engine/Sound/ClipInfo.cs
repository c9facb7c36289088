namespace Engine;

/// <summary>What the content builder tells of a sound, so that nobody has to decode it to know how long and how loud it is.</summary>
/// <param name="Rate">Frames in a second; a frame is one sample for each ear.</param>
/// <param name="Loudness">How loud it is <see cref="LoudnessRate"/> times a second: the root of the mean amplitude, 255 for the loudest there can be.</param>
public sealed record ClipInfo(int Rate, int Frames, byte[] Loudness)
{
    public const int LoudnessRate = 50;

    public static ClipInfo Load(byte[] saved) =>
        new(BitConverter.ToInt32(saved, 0), BitConverter.ToInt32(saved, 4), saved[8..]);

    public byte[] Save() => [.. BitConverter.GetBytes(Rate), .. BitConverter.GetBytes(Frames), .. Loudness];
}
