using NVorbis;

namespace Engine;

/// <summary>A short clip, decoded as a whole.</summary>
internal sealed class KeptSamples : Samples
{
    private volatile bool _isReady;

    public KeptSamples(SoundClip clip) : base(clip, clip.Frames) => Task.Run(Load);

    public KeptSamples(SoundClip clip, float[] frames) : base(clip, clip.Frames)
    {
        Frames = frames;
        _isReady = true;
    }

    public override bool Reach(long frame, int count) => _isReady;

    private void Load()
    {
        Frames = new float[2 * Length];
        WithFile(file =>
        {
            using VorbisReader reader = Open(file);
            Decode(reader, Frames);
        });
        _isReady = true;
    }
}
