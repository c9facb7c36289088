using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>
/// Highlights what can be tapped while the player looks around: it has a bright edge, and a paper moth visits one thing after another. In a place, everything
/// else is a third darker.
/// </summary>
public sealed class SearchLight : Component
{
    private const string Rim = "~rim";
    private const string Glow = "~glow";
    private const float CalmRim = 0.8f;
    private const float ChangeSeconds = 0.3f;
    private const float FlareSeconds = 0.4f;
    private const float VisitSeconds = 2f;
    private const float FlightSeconds = 0.9f;
    private const int InFront = 1000;

    private static readonly Color Quiet = new(0.66f, 0.66f, 0.7f);
    private static readonly Color Edge = new(1f, 0.85f, 0.47f);

    private readonly List<Part> _parts = [];
    private readonly List<Thing> _things = [];
    private SM_StoryGame _scene = null!;
    private PaperMoth _moth = null!;
    private Thing? _visited;
    private float _light;
    private float _visit;

    /// <summary>The player can tap things now.</summary>
    private bool IsOn => _scene.MainController._SearchUI.ActiveInTree && !_scene.IsWholePictureShown;

    protected override void OnStart()
    {
        var view = Get<TmxRootController>()!;
        _scene = view._SceneManager!;
        WorldGraphic[] pictures = [.. Node.GetAllBelow<WorldGraphic>(includeHidden: true).Where(picture => view.goNavigation is not { } ways || !picture.Node.IsInside(ways))];
        foreach (IGrouping<Node?, TmxObjectGroupController> same in Node.GetAllBelow<TmxObjectGroupController>(includeHidden: true).Where(thing => thing.Area is not null).GroupBy(thing => thing.Seen))
            _things.Add(new Thing([.. same], same.Key, [.. pictures.Where(picture => same.Key is { } seen && picture.Node.IsInside(seen))]));
        bool isCloseUp = view.BackgroundData.Type == TmxRootType.Zoom;
        foreach (WorldGraphic picture in isCloseUp ? [] : pictures)
            _parts.Add(new Part(picture, [.. _things.Where(thing => thing.Seen is { } seen && (picture.Node.IsInside(seen) || LiesOn(thing, picture)))]));
        _moth = PaperMoth.In(Node, isCloseUp ? SortingLayer.MainBack : SortingLayer.Background, InFront);
        _moth.Node.Scale = Vector2.One / (isCloseUp ? 1.5f : _scene.fMainScale);
        Show(0f);
    }

    protected override void OnUpdate(float delta)
    {
        bool isOn = IsOn;
        if (!isOn && _light <= 0f)
            return;
        _light = Toward(_light, isOn ? 1f : 0f, delta / ChangeSeconds);
        if (isOn)
            Visit(delta);
        Show(delta);
    }

    /// <summary>Whether a picture lies within a thing, such as a lid, a flame or a label. Then it is highlighted with it.</summary>
    private bool LiesOn(Thing thing, WorldGraphic picture)
    {
        if (picture is not WorldSprite { Sprite: { } sprite } part || !Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back))
            return false;
        Rect seen = sprite.PixelsIn(part.Box).Transform(part.Node.ToWorld * back);
        Vector2 rounding = new(0.5f);               // both can end at the edge of the place
        return thing.Area.Contains(seen.Min + rounding) && thing.Area.Contains(seen.Max - rounding);
    }

    private static float Toward(float value, float end, float step) => value < end ? MathF.Min(end, value + step) : MathF.Max(end, value - step);

    private void Show(float delta)
    {
        foreach (Thing thing in _things)
        {
            thing.Flare = Toward(thing.Flare, thing == _visited && _moth.IsSitting ? 1f : 0f, delta / FlareSeconds);
            thing.Shine(_light);
        }
        foreach (Part part in _parts)
            part.Dim(_light, delta / ChangeSeconds);
        _moth.Alpha = _visited is null ? 0f : _light;
    }

    /// <summary>Sends the moth to the next thing: the one with the fewest visits, and among those the nearest.</summary>
    private void Visit(float delta)
    {
        _visit -= delta;
        if (_visit > 0f && _visited is { CanBeTapped: true })
            return;
        _visit = VisitSeconds + FlightSeconds;
        Thing? next = null;
        foreach (Thing thing in _things)
        {
            if (thing.CanBeTapped && thing != _visited && (next is null || (thing.Visits, thing.DistanceTo(_moth.Node)).CompareTo((next.Visits, next.DistanceTo(_moth.Node))) < 0))
                next = thing;
        }
        if (next is null)
        {
            _visited = _visited is { CanBeTapped: true } ? _visited : null;     // if there is only one, the moth stays
            return;
        }
        if (_visited is null)
            _moth.SitAt(next.Perch + new Vector2(-300f, 260f));
        next.Visits++;
        _visited = next;
        _moth.FlyTo(next.Perch, FlightSeconds);
    }

    /// <summary>Something that can be tapped. Several groups of the map can take turns to be it.</summary>
    private sealed class Thing
    {
        private readonly TmxObjectGroupController[] _groups;
        private readonly List<Light> _rims = [];
        private readonly List<Light> _glows = [];
        private readonly Puppet[] _people;

        public Thing(TmxObjectGroupController[] groups, Node? seen, WorldGraphic[] pictures)
        {
            (_groups, Seen) = (groups, seen);
            Area = groups[0].Area!.Value;
            _people = [.. pictures.OfType<Puppet>()];
            foreach (WorldSprite picture in pictures.OfType<WorldSprite>())
            {
                int? order = pictures.Length == 1 ? picture.Order : pictures.Min(part => part.Order) - 1;      // several have one edge around them all
                Lay(_glows, picture, Glow, order);
                Lay(_rims, picture, Rim, order);
            }
        }

        public Node? Seen { get; }

        public Rect Area { get; }

        /// <summary>Where the moth lands.</summary>
        public Vector2 Perch => Area.Center + Area.Size * new Vector2(0.3f, 0.22f);

        public int Visits { get; set; }

        /// <summary>How brightly it shines, from 0 to 1.</summary>
        public float Flare { get; set; }

        public bool CanBeTapped => Array.Exists(_groups, group => group.IsLive) && Seen is not { ActiveInTree: false };

        public float DistanceTo(Node guest) => Vector2.Distance(Perch, guest.LocalPosition);

        public void Shine(float light)
        {
            light = CanBeTapped ? light : 0f;
            foreach (Light rim in _rims)
                rim.Shine(light * float.Lerp(CalmRim, 1f, Flare));
            foreach (Light glow in _glows)
                glow.Shine(light * Flare);
            foreach (Puppet person in _people)
                person.Edge = Edge.WithAlpha(light * float.Lerp(CalmRim, 1f, Flare));
        }

        private static void Lay(List<Light> lights, WorldSprite picture, string kind, int? order)
        {
            if (Light.Of(picture.Sprite, kind) is not null)
                lights.Add(new Light(picture, kind, order));
        }
    }

    /// <summary>The glow or the edge around a picture. It moves with the picture, and changes its shape when a dial is turned.</summary>
    private sealed class Light
    {
        private readonly WorldSprite _picture;
        private readonly WorldSprite _around;
        private readonly string _kind;
        private Sprite? _lit;

        public Light(WorldSprite picture, string kind, int? order)
        {
            (_picture, _kind) = (picture, kind);
            _around = new Node(kind) { Parent = picture.Node }.Add<WorldSprite>();
            (_around.SortingLayer, _around.Order) = (picture.SortingLayer, order);
        }

        public static Sprite? Of(Sprite? sprite, string kind) =>
            sprite is null ? null : GlobalGameSetting.GetImage(TmxRootController.BundleOf(sprite.Name), sprite.Name + kind, skipError: true) is { } light ? light with { Pivot = sprite.Pivot } : null;

        public void Shine(float alpha)
        {
            if (_lit != _picture.Sprite)
                _around.Sprite = Of(_lit = _picture.Sprite, _kind);
            _around.Alpha = alpha;
        }
    }

    private sealed class Part(WorldGraphic picture, Thing[] things)
    {
        private float _quiet;

        public void Dim(float light, float step)
        {
            bool isLit = Array.Exists(things, thing => thing.CanBeTapped);
            float quiet = isLit ? Toward(_quiet, 0f, step) : light;
            if (quiet == _quiet)
                return;
            _quiet = quiet;
            picture.Color = Color.Lerp(Color.White, Quiet, quiet).WithAlpha(picture.Alpha);
        }
    }
}
