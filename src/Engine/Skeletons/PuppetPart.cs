namespace Engine;

/// <summary>A picture on one of a puppet's bones.</summary>
public sealed class PuppetPart
{
    private readonly string _ownSprite;
    private float _height;
    private int _index;

    internal PuppetPart(in Skeleton.Part part)
    {
        Name = part.Name;
        Bone = part.Bone;
        Set = part.Set;
        SpriteName = _ownSprite = part.Sprite;
    }

    public string Name { get; }

    /// <summary>Clear hides it: the bun has been eaten.</summary>
    public Color Color { get; set; } = Color.White;

    internal int Bone { get; }

    internal int Set { get; }

    /// <summary>Set by the clips; its colour is multiplied by it.</summary>
    internal Color Tint { get; private set; } = Color.White;

    internal string SpriteName
    {
        get;
        set
        {
            field = value;
            Sprite = null;
        }
    }

    /// <summary>Looked up when it is first drawn.</summary>
    internal Sprite? Sprite { get; set; }

    internal void Reset()
    {
        Color = Color.White;
        SpriteName = _ownSprite;
    }

    /// <summary>Reads its channels: the tint, and how many places further in front it is drawn.</summary>
    internal void Pose(ReadOnlySpan<float> channels, int index)
    {
        Tint = new Color(channels[Skeleton.Red], channels[Skeleton.Green], channels[Skeleton.Blue], channels[Skeleton.Alpha]);
        _index = index;
        _height = index + channels[Skeleton.Lift];
    }

    internal bool IsInFrontOf(PuppetPart other) => _height > other._height || _height == other._height && _index < other._index;
}
