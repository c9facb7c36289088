namespace Engine;

/// <summary>
/// A sound of the content. How long it is, and how loud at every moment, is known at once; its samples are decoded by a worker when somebody
/// hears it. A short one is then kept, a long one passes through while it plays.
/// </summary>
public sealed class Clip
{
    /// <summary>The entry of the content with a clip's <see cref="ClipInfo"/>.</summary>
    public const string Ending = ".sound";

    /// <summary>The entry with its samples.</summary>
    public const string SamplesEnding = ".ogg";

    private const float LongestKept = 2f;

    private readonly ClipInfo _info;
    private readonly Func<byte[]?> _read;
    private readonly List<Clip> _otherTakes = [];
    private KeptSamples? _kept;
    private int _plays;

    /// <param name="read">Gets the Ogg file, on any thread.</param>
    public Clip(string name, ClipInfo info, Func<byte[]?> read)
    {
        Name = name;
        _info = info;
        _read = read;
        Seconds = (float)info.Frames / info.Rate;
    }

    /// <summary>A sound that comes from no bundle.</summary>
    /// <param name="frames">Left and right in turn.</param>
    public Clip(string name, int rate, float[] frames) : this(name, ClipInfo.Of(rate, frames), static () => null) => _kept = new KeptSamples(this, frames);

    public string Name { get; }

    public float Seconds { get; }

    internal int Frames => _info.Frames;

    internal int Rate => _info.Rate;

    /// <summary>What an entry's name ends in when a sound was made several times.</summary>
    /// <param name="take">From 1 on.</param>
    public static string EndingOfTake(string ending, int take) => take == 1 ? ending : $"{ending}{take}";

    /// <summary>The mean amplitude around this moment, from 0 to 1.</summary>
    public float LoudnessAt(float seconds)
    {
        int place = (int)(seconds * ClipInfo.LoudnessRate);
        if (place < 0 || place >= _info.Loudness.Length)
            return 0f;
        float root = _info.Loudness[place] / 255f;
        return root * root;
    }

    /// <summary>Decodes it now, so that the first time it plays is as prompt as the second.</summary>
    public void Prepare()
    {
        if (Seconds <= LongestKept)
            _kept ??= new KeptSamples(this);
    }

    /// <summary>The same sound made once more: nobody knocks twice alike.</summary>
    internal void Add(Clip take) => _otherTakes.Add(take);

    /// <summary>Whose turn it is to play.</summary>
    internal Clip NextTake()
    {
        int turn = _plays++ % (_otherTakes.Count + 1);
        return turn == 0 ? this : _otherTakes[turn - 1];
    }

    /// <summary>Its samples for one who plays it from this frame on.</summary>
    internal Samples Open(long frame)
    {
        Prepare();
        return _kept ?? (Samples)new StreamedSamples(this, frame);
    }

    /// <summary>Null when the bundle has been closed in the meantime.</summary>
    internal byte[]? Read() => _read();
}
