using System.Numerics;

namespace Engine;

/// <summary>
/// Fills the draw list once per frame. The graphics are collected from the tree only when it has changed. Each frame updates what they inherit (picture, alpha,
/// clip), sorts them if an order has changed, and draws those that are visible.
/// </summary>
public sealed class Renderer
{
    /// <summary>Half the smallest alpha that a pixel can have.</summary>
    private const float Faintest = 0.5f / 255f;

    private readonly List<ScopeSource> _scopeSources = [];
    private readonly List<Shown> _shown = [];
    private readonly List<SortedGroup> _groups = [];
    private readonly List<Camera> _cameras = [];
    private readonly Camera?[] _cameraOf = new Camera?[2];
    private DrawScope[] _scopes = new DrawScope[64];
    private SortKey[] _keys = new SortKey[256];
    private SortKey[] _sorted = new SortKey[256];
    private int[] _order = new int[256];
    private int _version = -1;

    public DrawList List { get; } = new();

    /// <summary>Raised when a picture has been decoded, often long before it is drawn, so that the window can upload it now.</summary>
    public event Action<Texture>? Decoded;

    /// <summary>Raised when pictures that are not on screen have been dropped.</summary>
    public event Action? Dropped;

    /// <summary>There is a window. Without one nothing needs to be decoded ahead.</summary>
    internal bool IsSeen => Decoded is not null;

    internal void Take(Texture texture) => Decoded?.Invoke(texture);

    internal void RaiseDropped() => Dropped?.Invoke();

    internal void Draw(World world)
    {
        List.Clear();
        bool isNew = _version != world.DrawOrderVersion;
        if (isNew)
        {
            _version = world.DrawOrderVersion;
            Gather(world);
        }
        UpdateScopes();
        if (ReadKeys() || isNew)
            Sort();
        for (int i = 0; i < _shown.Count; i++)
            Draw(_shown[_order[i]]);
    }

    /// <summary>Finds everything that catches taps at a point of the screen, front to back, as last drawn.</summary>
    internal void FindAt(Vector2 point, List<Graphic> found)
    {
        for (int i = _shown.Count - 1; i >= 0; i--)
        {
            Shown shown = _shown[_order[i]];
            ref readonly DrawScope scope = ref _scopes[shown.Scope];
            if (!shown.Graphic.CatchesTaps || !scope.TakesTaps || !shown.Graphic.Exists() || !shown.Graphic.IsLive)
                continue;
            Vector2 own = CameraFor(shown, scope)?.ToWorld(point) ?? point;
            if (scope.Clip.Contains(own) && shown.Graphic.Covers(own))
                found.Add(shown.Graphic);
        }
    }

    /// <summary>Finds everything on the screen, visible or not, back to front, as last drawn.</summary>
    internal void FindAll(List<OnScreen> found)
    {
        Vector2 half = Screen.Size / 2f;
        for (int i = 0; i < _shown.Count; i++)
        {
            Shown shown = _shown[_order[i]];
            Graphic graphic = shown.Graphic;
            if (!graphic.Exists() || !graphic.IsLive)
                continue;
            ref readonly DrawScope scope = ref _scopes[shown.Scope];
            Rect place = graphic.Bounds == Rect.Everything ? graphic.Node.Rect : graphic.Bounds;
            place = place.Transform(graphic.Node.ToWorld).Intersect(scope.Clip);
            place = (CameraFor(shown, scope)?.ToScreen(place) ?? place).Intersect(new Rect(-half, half));
            if (!place.IsEmpty)
                found.Add(new OnScreen(graphic, place, scope.Alpha * graphic.Alpha, shown.InWorld?.PictureIn(scope) ?? scope.Picture));
        }
    }

    private void Gather(World world)
    {
        _scopeSources.Clear();
        _shown.Clear();
        _groups.Clear();
        _cameras.Clear();
        _scopeSources.Add(default);
        Gather(world.Scene, 0);
        Gather(world.Kept, 0);
        if (_scopes.Length < _scopeSources.Count)
            _scopes = new DrawScope[_scopeSources.Count * 2];
        if (_keys.Length < _shown.Count)
        {
            _keys = new SortKey[_shown.Count * 2];
            _sorted = new SortKey[_keys.Length];
            _order = new int[_keys.Length];
        }
    }

    private void Gather(Node node, int scope)
    {
        if (!node.Active)
            return;
        int group = -1;
        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IDrawScope)
            {
                if (components[i] is SortingGroup sortingGroup)
                {
                    group = _groups.Count;
                    _groups.Add(new SortedGroup(sortingGroup, scope, _shown.Count));
                }
                _scopeSources.Add(new ScopeSource(components[i], scope));
                scope = _scopeSources.Count - 1;
            }
            else if (components[i] is Camera camera)
            {
                _cameras.Add(camera);
            }
        }
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Graphic graphic)
                _shown.Add(new Shown(graphic, graphic as WorldGraphic, scope));
        }
        foreach (Node child in node.Children)
            Gather(child, scope);
        if (group >= 0)
            _groups[group] = _groups[group] with { End = _shown.Count };
    }

    /// <summary>Each scope starts as a copy of its parent's, which comes before it.</summary>
    private void UpdateScopes()
    {
        _cameraOf.AsSpan().Clear();
        foreach (Camera camera in _cameras)
        {
            if (camera.IsLive)
                _cameraOf[(int)camera.Picture] = camera;
        }
        _scopes[0] = DrawScope.Outermost;
        for (int i = 1; i < _scopeSources.Count; i++)
        {
            ScopeSource source = _scopeSources[i];
            _scopes[i] = _scopes[source.Parent];
            if (!source.Component.IsLive)
                continue;
            try
            {
                ((IDrawScope)source.Component).Enter(ref _scopes[i]);
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Draw scope of {source.Component}");
            }
        }
    }

    /// <summary>Returns whether any key has changed since the last frame.</summary>
    private bool ReadKeys()
    {
        bool isNew = false;
        for (int i = 0; i < _groups.Count; i++)
        {
            SortedGroup group = _groups[i];
            ref readonly DrawScope scope = ref _scopes[group.Scope];
            SortKey key = group.Group.IsLive
                ? new SortKey(default, group.Group.SortingLayer ?? scope.SortingLayer, group.Group.Order ?? scope.Order, 0)
                : default;
            if (group.Key == key)
                continue;
            isNew = true;
            _groups[i] = group with { Key = key };
        }
        for (int i = 0; i < _shown.Count; i++)
        {
            Shown shown = _shown[i];
            ref readonly DrawScope scope = ref _scopes[shown.Scope];
            SortKey key = shown.InWorld is { } own
                ? new SortKey(own.PictureIn(scope), own.SortingLayer ?? scope.SortingLayer, own.Order ?? scope.Order, i)
                : new SortKey(scope.Picture, scope.SortingLayer, scope.Order, i);
            isNew |= _keys[i] != key;
            _keys[i] = key;
        }
        return isNew;
    }

    /// <summary>Sorts each group first, the inner ones before the outer ones; from then on its parts share a key and stay together.</summary>
    private void Sort()
    {
        int count = _shown.Count;
        _keys.AsSpan(0, count).CopyTo(_sorted);
        for (int i = 0; i < count; i++)
            _order[i] = i;
        for (int i = _groups.Count - 1; i >= 0; i--)
        {
            SortedGroup group = _groups[i];
            if (group.Key == default)                   // switched off
                continue;
            Array.Sort(_sorted, _order, group.First, group.End - group.First);
            for (int j = group.First; j < group.End; j++)
                _sorted[j] = _sorted[j].Within(group.Key, j);
        }
        Array.Sort(_sorted, _order, 0, count);
    }

    private void Draw(in Shown shown)
    {
        Graphic graphic = shown.Graphic;
        ref readonly DrawScope around = ref _scopes[shown.Scope];
        if (!graphic.IsLive || around.Alpha * graphic.Alpha < Faintest)
            return;
        Camera? camera = CameraFor(shown, around);
        DrawScope scope = around;
        scope.Picture = shown.InWorld?.PictureIn(around) ?? around.Picture;
        scope.Camera = camera;
        if (camera is not null)
            scope.Effect = scope.Effect.SeenThrough(camera);
        int first = List.QuadCount;
        try
        {
            if (!CanBeSeen(graphic, scope.Clip, camera))
                return;
            graphic.Draw(List, scope);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"Drawing {graphic}");
            List.Truncate(first);
        }
        float tone = graphic.White > 0f ? -graphic.White : 1f - (1f - scope.Grey) * (1f - graphic.Grey);
        if (scope.Light.A > 0f)
            tone = List.Light(first, scope.Light);
        List.Finish(first, scope.Clip, tone, camera);
    }

    private static bool CanBeSeen(Graphic graphic, in Rect clip, Camera? camera)
    {
        Rect bounds = graphic.Bounds;
        if (clip.IsEmpty || bounds == Rect.Everything)
            return !clip.IsEmpty;
        bounds = bounds.Transform(graphic.Node.ToWorld);
        if (!bounds.Overlaps(clip))
            return false;
        Vector2 half = Screen.Size / 2f;
        var screen = new Rect(-half, half);
        return bounds.Overlaps(camera?.ToWorld(screen) ?? screen);
    }

    private Camera? CameraFor(in Shown shown, in DrawScope scope) =>
        scope.IsInCanvas ? scope.Camera : _cameraOf[(int)(shown.InWorld?.PictureIn(scope) ?? scope.Picture)];

    private readonly record struct ScopeSource(Component Component, int Parent);

    private readonly record struct Shown(Graphic Graphic, WorldGraphic? InWorld, int Scope);

    /// <summary>Its parts are consecutive, in the tree's order.</summary>
    private readonly record struct SortedGroup(SortingGroup Group, int Scope, int First, int End = 0, SortKey Key = default);
}
