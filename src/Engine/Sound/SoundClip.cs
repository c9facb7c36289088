namespace Engine;

/// <summary>
/// A sound of the content. Its length, and its loudness at every moment, are known at once; its samples are decoded by a worker when it is played. A short one
/// is then kept, a long one is streamed.
/// </summary>
public sealed class SoundClip
{
    /// <summary>The entry of the content with a clip's <see cref="ClipInfo"/>.</summary>
    public const string Extension = ".sound";

    /// <summary>The entry with its samples.</summary>
    public const string SamplesExtension = ".ogg";

    private const float LongestKept = 2f;

    private readonly ClipInfo _info;
    private readonly Func<byte[]?> _read;
    private readonly List<SoundClip> _otherTakes = [];
    private KeptSamples? _kept;
    private int _plays;

    /// <param name="read">Gets the Ogg file, on any thread.</param>
    public SoundClip(string name, ClipInfo info, Func<byte[]?> read)
    {
        Name = name;
        _info = info;
        _read = read;
        Seconds = (float)info.Frames / info.Rate;
    }

    /// <summary>A sound that comes from no bundle.</summary>
    /// <param name="frames">Interleaved stereo.</param>
    public SoundClip(string name, int rate, float[] frames) : this(name, ClipInfo.Of(rate, frames), static () => null) => _kept = new KeptSamples(this, frames);

    public string Name { get; }

    public float Seconds { get; }

    internal int Frames => _info.Frames;

    internal int Rate => _info.Rate;

    /// <summary>The extension of an entry when a sound has several takes.</summary>
    /// <param name="take">From 1 on.</param>
    public static string ExtensionOfTake(string extension, int take) => take == 1 ? extension : $"{extension}{take}";

    /// <summary>The mean amplitude around this moment, from 0 to 1.</summary>
    public float LoudnessAt(float seconds)
    {
        int place = (int)(seconds * ClipInfo.LoudnessRate);
        if (place < 0 || place >= _info.Loudness.Length)
            return 0f;
        float root = _info.Loudness[place] / 255f;
        return root * root;
    }

    /// <summary>Decodes it now, so that it plays as promptly the first time as the second.</summary>
    public void Prepare()
    {
        if (Seconds <= LongestKept)
            _kept ??= new KeptSamples(this);
    }

    /// <summary>Adds another take of the same sound: nobody knocks twice alike.</summary>
    internal void Add(SoundClip take) => _otherTakes.Add(take);

    /// <summary>The takes play in turn.</summary>
    internal SoundClip NextTake()
    {
        int turn = _plays++ % (_otherTakes.Count + 1);
        return turn == 0 ? this : _otherTakes[turn - 1];
    }

    /// <summary>Its samples, to be played from this frame on.</summary>
    internal Samples Open(long frame)
    {
        Prepare();
        return _kept ?? (Samples)new StreamedSamples(this, frame);
    }

    /// <summary>Null when the bundle has been closed in the meantime.</summary>
    internal byte[]? Read() => _read();
}
