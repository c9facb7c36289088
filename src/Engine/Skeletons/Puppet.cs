using System.Numerics;

namespace Engine;

/// <summary>
/// A paper figure with joints. It plays clips on several tracks, a higher one over the lower ones: the body breathes on one while the face
/// changes on another. It stands with the middle of its drawing's lower edge on the node's place.
/// </summary>
public sealed class Puppet : WorldGraphic
{
    private static readonly PuppetClip Still = new("", 0f, loops: false, [], [], []);

    private readonly SortedList<int, Track> _tracks = [];
    private Skeleton? _skeleton;
    private string _name = "";
    private Sprite?[] _sprites = [];
    private float[] _rest = [];
    private float[] _channels = [];
    private int[] _seen = [];
    private int[] _chosen = [];
    private Matrix3x2[] _bones = [];
    private int[] _order = [];
    private float[] _heights = [];
    private bool _isPosed;

    /// <summary>Name of the skeleton.</summary>
    [AssetName(Engine.Skeleton.Ending)]
    public string Skeleton
    {
        get => _name;
        set
        {
            _name = value;
            Take(Engine.Skeleton.Of(value));
        }
    }

    /// <summary>A clip that it plays from the begin, over and over.</summary>
    public string Idle { get; set; } = "";

    public float TimeScale { get; set; } = 1f;

    /// <summary>Told each time any clip reaches its end.</summary>
    public event Action<PuppetEntry>? Completed;

    /// <summary>Told for each event of any clip.</summary>
    public event Action<PuppetEntry, PuppetEvent>? Told;

    protected internal override Rect Reach => _skeleton is null ? default : new Rect(_skeleton.Box.Min - new Vector2(300f), _skeleton.Box.Max + new Vector2(300f));

    /// <summary>Becomes this figure, at rest.</summary>
    public void Take(Skeleton? skeleton)
    {
        _skeleton = skeleton;
        _tracks.Clear();
        _isPosed = false;
        if (skeleton is null)
            return;
        _sprites = new Sprite?[skeleton.Parts.Length];
        _rest = skeleton.AtRest();
        _channels = new float[_rest.Length];
        _seen = new int[skeleton.Sets.Length];
        _chosen = new int[skeleton.Sets.Length];
        Array.Fill(_chosen, -1);
        _bones = new Matrix3x2[skeleton.Bones.Length];
        _heights = new float[skeleton.Parts.Length];
        _order = [.. Enumerable.Range(0, skeleton.Parts.Length)];
    }

    public bool Has(string clip) => _skeleton?.Clip(clip) is not null;

    /// <summary>What plays on a track; null when nothing does.</summary>
    public PuppetEntry? Current(int track) => _tracks.GetValueOrDefault(track)?.Now;

    /// <summary>Whether any track plays this clip now.</summary>
    public bool IsPlaying(string clip)
    {
        foreach (Track track in _tracks.Values)
        {
            if (track.Now?.Name == clip)
                return true;
        }
        return false;
    }

    /// <summary>Plays a clip at once, in place of the track's present one. Null when there is no such clip, which changes nothing.</summary>
    public PuppetEntry? Play(string clip, int track = 0, bool? loops = null, float mixSeconds = 0.2f)
    {
        if (Make(clip, loops, mixSeconds) is not { } entry)
            return null;
        Track on = TrackOf(track);
        on.Waiting.Clear();
        on.Begin(entry);
        _isPosed = false;
        return entry;
    }

    /// <summary>Plays a clip when the ones before it on the track have ended; a looping one ends with its present round.</summary>
    public PuppetEntry? Then(string clip, int track = 0, bool? loops = null, float mixSeconds = 0.2f)
    {
        if (Current(track) is null)
            return Play(clip, track, loops, mixSeconds);
        if (Make(clip, loops, mixSeconds) is { } entry)
        {
            TrackOf(track).Waiting.Enqueue(entry);
            return entry;
        }
        return null;
    }

    /// <summary>Ends what a track plays; the puppet goes back to rest, or to what the lower tracks do.</summary>
    public void Stop(int track, float mixSeconds = 0.2f)
    {
        if (Current(track) is null)
            return;
        TrackOf(track).Waiting.Clear();
        TrackOf(track).Begin(new PuppetEntry(Still, "", loops: false) { MixSeconds = mixSeconds });
    }

    /// <summary>Shows one part of a set ("eyes", "02") until the next call, whatever the clips say; null leaves it to them again.</summary>
    public void Show(string set, string? part)
    {
        if (_skeleton is null)
            return;
        int index = Array.FindIndex(_skeleton.Sets, known => known.Name == set);
        if (index < 0)
            return;
        _chosen[index] = part is null ? -1 : Array.FindIndex(_skeleton.Parts, known => known.Set == index && known.Name == $"{set}_{part}");
        _isPosed = false;
    }

    /// <summary>Where a bone's pivot stands on the screen now; the node's own place for an unknown one.</summary>
    public Vector2 PlaceOf(string bone)
    {
        int index = _skeleton?.BoneIndex(bone) ?? -1;
        if (index < 0)
            return Node.WorldPosition;
        Pose();
        return Vector2.Transform(Vector2.Transform(_skeleton!.Bones[index].Pivot, _bones[index]), Node.ToWorld);
    }

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (_skeleton is null)
            return;
        Pose();
        int alphas = _skeleton.Bones.Length * Engine.Skeleton.BoneChannels + Engine.Skeleton.PartAlpha;
        foreach (int index in _order)
        {
            ref readonly Skeleton.Part part = ref _skeleton.Parts[index];
            float alpha = _channels[alphas + index * Engine.Skeleton.PartChannels];
            if (part.Set >= 0 && _seen[part.Set] != index || alpha <= 0f)
                continue;
            Sprite sprite = _sprites[index] ??= Assets.Sprite(part.Sprite);
            list.Add(sprite, sprite.PixelsIn(_skeleton.Box), _bones[part.Bone] * Node.ToWorld, Color.Premultiplied(scope.Alpha * alpha), scope);
        }
    }

    protected internal override bool Covers(Vector2 point) =>
        _skeleton is not null && Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && _skeleton.Box.Contains(Vector2.Transform(point, back));

    protected override void OnStart()
    {
        if (Idle != "" && Current(0) is null)
            Play(Idle, loops: true, mixSeconds: 0f);
    }

    protected override void OnUpdate(float delta)
    {
        if (_skeleton is null || delta * TimeScale == 0f)
            return;
        for (int i = 0; i < _tracks.Count; i++)
            Advance(_tracks.Values[i], delta * TimeScale);
        _isPosed = false;
    }

    private PuppetEntry? Make(string name, bool? loops, float mixSeconds) =>
        _skeleton?.Clip(name) is { } clip ? new PuppetEntry(clip, name, loops ?? clip.Loops) { MixSeconds = mixSeconds } : null;

    private Track TrackOf(int number)
    {
        if (!_tracks.TryGetValue(number, out Track? track))
            _tracks.Add(number, track = new Track());
        return track;
    }

    private void Advance(Track track, float delta)
    {
        if (track.Now is not { } entry)
            return;
        for (PuppetEntry? fading = entry.Before; fading is not null; fading = fading.Before)
            fading.Time += delta * fading.TimeScale;
        entry.MixedSeconds += delta;
        if (entry.Mix >= 1f)
            entry.Before = null;
        float before = entry.Time;
        entry.Time += delta * entry.TimeScale;
        TellEvents(entry, before);
        float length = entry.Clip.Seconds;
        bool hasEnded = length <= 0f ? before <= 0f : (int)(entry.Time / length) > (int)(before / length) && (entry.Loops || before < length);
        if (!hasEnded)
            return;
        entry.Complete();
        Completed?.Invoke(entry);
        if (track.Now == entry && track.Waiting.TryDequeue(out PuppetEntry? next))
            track.Begin(next);
    }

    private void TellEvents(PuppetEntry entry, float before)
    {
        PuppetClip clip = entry.Clip;
        if (clip.Events.Length == 0)
            return;
        float start = entry.Loops && clip.Seconds > 0f ? MathF.Floor(before / clip.Seconds) * clip.Seconds : 0f;
        for (; start <= entry.Time; start += clip.Seconds)
        {
            foreach (PuppetEvent told in clip.Events)
            {
                float at = start + told.Time;
                if (at > entry.Time || at < before || at == before && before > 0f)
                    continue;
                entry.Tell(told);
                Told?.Invoke(entry, told);
            }
            if (!entry.Loops || clip.Seconds <= 0f)
                return;
        }
    }

    private void Pose()
    {
        if (_isPosed)
            return;
        _isPosed = true;
        _rest.CopyTo(_channels, 0);
        for (int i = 0; i < _seen.Length; i++)
            _seen[i] = _skeleton!.Sets[i].AtRest;
        for (int i = 0; i < _tracks.Count; i++)
        {
            if (_tracks.Values[i].Now is { } entry)
                Apply(entry, over: null, entry.Alpha);
        }
        for (int i = 0; i < _seen.Length; i++)
            _seen[i] = _chosen[i] >= 0 ? _chosen[i] : _seen[i];
        PlaceBones();
        Sort();
    }

    /// <summary>What fades out comes first; where the new clip moves the same channel it need not fade, for the new one covers it.</summary>
    private void Apply(PuppetEntry entry, PuppetEntry? over, float alpha)
    {
        if (entry.Before is { } before)
            Apply(before, entry, before.Alpha);
        float time = entry.TimeInClip;
        foreach (PuppetClip.Line line in entry.Clip.Lines)
        {
            float share = alpha * entry.Mix * (over is null || over.Clip.Moves(line.Channel) ? 1f : 1f - over.Mix);
            ref float channel = ref _channels[line.Channel];
            channel = float.Lerp(channel, line.At(time), share);
        }
        foreach (PuppetClip.Change change in entry.Clip.Changes)
        {
            if (change.Time <= time)
                _seen[change.Set] = change.Part;
        }
    }

    private void PlaceBones()
    {
        for (int i = 0; i < _bones.Length; i++)
        {
            Skeleton.Bone bone = _skeleton!.Bones[i];
            ReadOnlySpan<float> own = _channels.AsSpan(i * Engine.Skeleton.BoneChannels, Engine.Skeleton.BoneChannels);
            Matrix3x2 matrix = Matrix3x2.CreateScale(own[Engine.Skeleton.SizeX], own[Engine.Skeleton.SizeY], bone.Pivot)
                * Matrix3x2.CreateRotation(own[Engine.Skeleton.Turn] * (MathF.PI / 180f), bone.Pivot);
            matrix.Translation += new Vector2(own[Engine.Skeleton.MoveX], own[Engine.Skeleton.MoveY]);
            _bones[i] = bone.HasParent ? matrix * _bones[bone.Parent] : matrix;
        }
    }

    /// <summary>Parts that a clip lifts are drawn that many places further in front.</summary>
    private void Sort()
    {
        int lifts = _bones.Length * Engine.Skeleton.BoneChannels + Engine.Skeleton.PartLift;
        bool isSorted = true;
        for (int i = 0; i < _order.Length; i++)
        {
            float height = i + _channels[lifts + i * Engine.Skeleton.PartChannels];
            isSorted &= _heights[i] == height;
            _heights[i] = height;
        }
        if (isSorted)
            return;
        for (int i = 1; i < _order.Length; i++)             // nearly in order always, and stays as it was where two are equal
        {
            int part = _order[i];
            int at = i;
            for (; at > 0 && (_heights[_order[at - 1]] > _heights[part] || _heights[_order[at - 1]] == _heights[part] && _order[at - 1] > part); at--)
                _order[at] = _order[at - 1];
            _order[at] = part;
        }
    }

    private sealed class Track
    {
        public PuppetEntry? Now { get; private set; }

        public Queue<PuppetEntry> Waiting { get; } = new();

        public void Begin(PuppetEntry entry)
        {
            if (Now is not null)
            {
                Now.IsOver = true;
                entry.Before = entry.MixSeconds > 0f ? Now : null;
            }
            Now = entry;
        }
    }
}
