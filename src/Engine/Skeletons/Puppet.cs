using System.Numerics;

namespace Engine;

/// <summary>
/// A paper figure with joints (skeletal animation). It plays clips on several tracks, higher ones over lower ones: the body breathes on one while the face
/// changes on another. The middle of its drawing's lower edge is on the node's position.
/// </summary>
public sealed class Puppet : WorldGraphic, IHitTestable
{
    /// <summary>Below all others.</summary>
    private const int IdleTrack = -1;

    private const float UsualMix = 0.2f;

    /// <summary>How far arms and what they hold may reach out of the drawing.</summary>
    private const float MostOverhang = 300f;

    private readonly SortedList<int, PuppetTrack> _tracks = [];
    private Skeleton? _skeleton;
    private string _name = "";
    private string _skin = "";
    private PuppetPart[] _parts = [];
    private PuppetPart[] _drawn = [];
    private Matrix3x2[] _bones = [];
    private int[] _atRest = [];
    private int[] _seen = [];
    private float[] _rest = [];
    private float[] _channels = [];
    private float[] _below = [];
    private float[] _own = [];
    private bool _isPosed;

    /// <summary>Raised each time any clip reaches its end.</summary>
    public event Action<PuppetEntry>? Completed;

    /// <summary>Raised for each event of any clip.</summary>
    public event Action<PuppetEntry, PuppetEvent>? EventFired;

    /// <summary>Name of the skeleton.</summary>
    [AssetName(Engine.Skeleton.Extension)]
    public string Skeleton
    {
        get => _name;
        set
        {
            _name = value;
            Take(value == "" ? null : Engine.Skeleton.Of(value));
        }
    }

    /// <summary>Its clothes; empty for those of its drawing. A change also resets what was set for single parts.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            _skin = value;
            Dress();
        }
    }

    /// <summary>A clip that it plays under all others, over and over, from some moment on.</summary>
    public string Idle { get; set; } = "";

    public float TimeScale { get; set; } = 1f;

    /// <summary>Glow around the whole figure; clear for none.</summary>
    public Color Edge { get; set; } = Color.Clear;

    public bool HasHitMask => _skeleton is not null;

    protected internal override Rect Bounds => _skeleton is { Box: var box }
        ? new Rect(box.Min - new Vector2(MostOverhang), box.Max + new Vector2(MostOverhang))
        : default;

    /// <summary>Becomes this figure, at rest.</summary>
    public void Take(Skeleton? skeleton)
    {
        _skeleton = skeleton;
        _tracks.Clear();
        _parts = [.. (skeleton?.Parts ?? []).Select(part => new PuppetPart(part))];
        _drawn = [.. _parts];
        _bones = new Matrix3x2[skeleton?.Bones.Length ?? 0];
        _atRest = new int[skeleton?.Sets.Length ?? 0];
        _seen = new int[_atRest.Length];
        _rest = skeleton?.AtRest() ?? [];
        _channels = new float[_rest.Length];
        _below = new float[_rest.Length];
        _own = new float[_rest.Length];
        Dress();
        if (IsStarted)
            BeginIdle();
    }

    public bool Has(string clip) => _skeleton?.Clip(clip) is not null;

    /// <summary>What plays on a track; null when nothing does.</summary>
    public PuppetEntry? Current(int track = 0) => _tracks.GetValueOrDefault(track)?.Now;

    /// <summary>Whether a clip that was asked for by this name plays on any track.</summary>
    public bool IsPlaying(string clip)
    {
        for (int i = 0; i < _tracks.Count; i++)
        {
            if (_tracks.Values[i].Now?.Name == clip)
                return true;
        }
        return false;
    }

    /// <summary>Plays a clip at once, in place of the track's present one. Null when there is no such clip, which changes nothing.</summary>
    public PuppetEntry? Play(string clip, int track = 0, bool? loops = null, float mixSeconds = UsualMix)
    {
        PuppetEntry? entry = Make(clip, loops, mixSeconds);
        if (entry is not null)
            TrackOf(track).Play(entry);
        return entry;
    }

    /// <summary>Plays a clip when the ones before it on the track have ended; a looping one ends with its present round.</summary>
    public PuppetEntry? Then(string clip, int track = 0, bool? loops = null, float mixSeconds = UsualMix)
    {
        PuppetEntry? entry = Make(clip, loops, mixSeconds);
        if (entry is not null)
            TrackOf(track).Add(entry);
        return entry;
    }

    /// <summary>Ends what a track plays; the puppet goes back to rest, or to what the lower tracks do.</summary>
    public void Stop(int track = 0, float mixSeconds = UsualMix)
    {
        if (Current(track) is not null)
            TrackOf(track).Play(PuppetTrack.End(this, mixSeconds));
    }

    /// <summary>The same, but only when the clips on the track have ended.</summary>
    public void ThenStop(int track = 0, float mixSeconds = UsualMix)
    {
        if (Current(track) is not null)
            TrackOf(track).Add(PuppetTrack.End(this, mixSeconds));
    }

    /// <summary>Shows one part of a set ("eyes", "02") unless a clip shows another. Null: the one in the drawing.</summary>
    public void Show(string set, string? part)
    {
        int index = Array.FindIndex(_skeleton?.Sets ?? [], candidate => candidate.Name == set);
        int shown = part is null ? -1 : Array.FindIndex(_parts, candidate => candidate.Set == index && candidate.Name == $"{set}_{part}");
        if (index >= 0)
            _atRest[index] = shown >= 0 ? shown : _skeleton!.Sets[index].AtRest;
        _isPosed = false;
    }

    /// <summary>A part by the name of its group in the drawing, to change its colour; null when there is none.</summary>
    public PuppetPart? Part(string name) => Array.Find(_parts, part => part.Name == name);

    /// <summary>Where a bone's pivot is in the world now, to hang something on it; for an unknown bone the place of the node itself.</summary>
    public Place PlaceOf(string bone)
    {
        ReadOnlySpan<Skeleton.Bone> bones = _skeleton?.Bones;
        for (int i = 0; i < bones.Length; i++)
        {
            if (bones[i].Name != bone)
                continue;
            Pose();
            Matrix3x2 all = _bones[i] * Node.ToWorld;
            return new Place(Vector2.Transform(bones[i].Pivot, all), MathF.Atan2(all.M12, all.M11) * (180f / MathF.PI), all.Size());
        }
        return Node.WorldPlace;
    }

    public bool IsTouchedAt(Vector2 point)
    {
        if (_skeleton is null)
            return false;
        Pose();
        foreach (PuppetPart part in _drawn)
        {
            if (IsShown(part) && Matrix3x2.Invert(_bones[part.Bone] * Node.ToWorld, out Matrix3x2 back)
                && HitMask.Of(part.Sprite ??= Assets.Sprite(part.SpriteName))?.IsTouched(part.Sprite.PixelsIn(_skeleton.Box), Vector2.Transform(point, back)) == true)
                return true;
        }
        return false;
    }

    public bool HidesAt(Vector2 point) => Alpha >= 1f && IsTouchedAt(point);

    internal override bool Prepare()
    {
        bool isReady = true;
        foreach (PuppetPart part in _drawn)
            isReady &= (part.Sprite ??= Assets.Sprite(part.SpriteName)).Texture.Request();
        return isReady;
    }

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (_skeleton is null)
            return;
        Pose();
        list.BeginGroup(Alpha * scope.Alpha, Edge);
        Color solid = Color.WithAlpha(1f);
        foreach (PuppetPart part in _drawn)
        {
            if (!IsShown(part))
                continue;
            uint color = (solid * part.Color * part.Tint).Premultiplied(1f);
            if (color == 0 || _bones[part.Bone].GetDeterminant() == 0f)
                continue;                               // its picture need not be there
            Sprite sprite = part.Sprite ??= Assets.Sprite(part.SpriteName);
            list.Add(sprite, sprite.PixelsIn(_skeleton.Box), _bones[part.Bone] * Node.ToWorld, color, scope);
        }
    }

    protected internal override bool Covers(Vector2 point) =>
        _skeleton is not null && Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && _skeleton.Box.Contains(Vector2.Transform(point, back));

    protected override void OnStart() => BeginIdle();

    protected override void OnUpdate(float delta)
    {
        if (delta * TimeScale == 0f)
            return;
        for (int i = 0; i < _tracks.Count; i++)
            _tracks.Values[i].Step(delta * TimeScale);
        _isPosed = false;
    }

    internal void RaiseEvent(PuppetEntry entry, PuppetEvent fired) => EventFired?.Invoke(entry, fired);

    internal void Complete(PuppetEntry entry) => Completed?.Invoke(entry);

    /// <summary>Of each set, one part is visible.</summary>
    private bool IsShown(PuppetPart part) => part.Set < 0 || _parts[_seen[part.Set]] == part;

    /// <summary>Starts at a random time, so that two figures do not breathe in unison.</summary>
    private void BeginIdle()
    {
        if (Idle != "" && Play(Idle, IdleTrack, loops: true, mixSeconds: 0f) is { } idle)
            idle.Time = idle.Clip.Seconds * World.Current.Chance.NextSingle();
    }

    private PuppetEntry? Make(string name, bool? loops, float mixSeconds)
    {
        _isPosed = false;
        if (_skeleton is null)
            return null;
        if (_skeleton.Clip(name) is { } clip)
            return new PuppetEntry(this, clip, name, loops ?? clip.Loops, mixSeconds);
        Log.Content($"The skeleton \"{_name}\"", $"there is no clip \"{name}\"");
        return null;
    }

    private PuppetTrack TrackOf(int number)
    {
        if (!_tracks.TryGetValue(number, out PuppetTrack? track))
            _tracks.Add(number, track = new PuppetTrack());
        return track;
    }

    private void Dress()
    {
        _isPosed = false;
        if (_skeleton is null)
            return;
        foreach (PuppetPart part in _parts)
            part.Reset();
        for (int i = 0; i < _atRest.Length; i++)
            _atRest[i] = _skeleton.Sets[i].AtRest;
        int skin = Array.FindIndex(_skeleton.Skins, candidate => candidate.Name == _skin);
        if (skin >= 0)
        {
            foreach ((int part, string sprite) in _skeleton.Skins[skin].Pictures)
                _parts[part].SpriteName = sprite;
        }
        else if (_skin != "")
        {
            Log.Content($"The skeleton \"{_name}\"", $"there is no skin \"{_skin}\"");
        }
    }

    private void Pose()
    {
        if (_isPosed)
            return;
        _isPosed = true;
        _rest.CopyTo(_channels, 0);
        _atRest.CopyTo(_seen, 0);
        for (int i = 0; i < _tracks.Count; i++)
            _tracks.Values[i].Pose(_channels, _seen, _below, _own);
        PlaceBones(_skeleton!.Bones);
        for (int i = 0; i < _parts.Length; i++)
            _parts[i].Pose(_channels.AsSpan(_skeleton.PartChannel(i), Engine.Skeleton.PartChannels), i);
        SortParts();
    }

    private void PlaceBones(ReadOnlySpan<Skeleton.Bone> bones)
    {
        for (int i = 0; i < bones.Length; i++)
        {
            Skeleton.Bone bone = bones[i];
            ReadOnlySpan<float> own = _channels.AsSpan(i * Engine.Skeleton.BoneChannels, Engine.Skeleton.BoneChannels);
            Matrix3x2 matrix = Matrix3x2.CreateScale(own[Engine.Skeleton.SizeX], own[Engine.Skeleton.SizeY], bone.Pivot)
                * Matrix3x2.CreateRotation(own[Engine.Skeleton.Turn] * (MathF.PI / 180f), bone.Pivot);
            matrix.Translation += new Vector2(own[Engine.Skeleton.MoveX], own[Engine.Skeleton.MoveY]);
            _bones[i] = bone.Parent >= 0 ? matrix * _bones[bone.Parent] : matrix;
        }
    }

    /// <summary>An insertion sort, since they are nearly always in order. Parts of equal height keep the order of the drawing.</summary>
    private void SortParts()
    {
        for (int i = 1; i < _drawn.Length; i++)
        {
            PuppetPart part = _drawn[i];
            int at = i;
            for (; at > 0 && _drawn[at - 1].IsInFrontOf(part); at--)
                _drawn[at] = _drawn[at - 1];
            _drawn[at] = part;
        }
    }
}
