using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>
/// Checks each place and close-up of a play, in all its states: where a thing that can be tapped is visible, most taps must hit something. Buttons and popups
/// over the place are ignored.
/// </summary>
internal sealed class TapWatch : Component
{
    private const float LeastShare = 0.5f;
    private const int LeastPoints = 8;
    private const int Step = 24;

    private readonly HashSet<string> _known = [];
    private SM_StoryGame? _story;
    private bool _isOpen;
    private Node? _opened;

    public List<string> Missed { get; } = [];

    private bool IsOpen
    {
        get
        {
            if (!Taps.Enabled || Scenes.Active != nameof(SceneName.StoryGame))
                return false;
            if (!_story.Exists())
                _story = Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>();
            return _story is { IsPlaying: true, Turn.IsPlayers: true };
        }
    }

    /// <summary>Plays tap as soon as they can, so the check happens in the frame after the one in which the place starts to accept taps.</summary>
    protected override void OnLateUpdate(float delta)
    {
        bool wasOpen = _isOpen;
        _isOpen = IsOpen;
        GameBackgroundController? places = _isOpen && !wasOpen ? _story!.BackgroundController : null;
        _opened = places?.ActiveZoomName == "" ? places.CurrentBackground : places?.FindInZoom("");
    }

    protected override void OnUpdate(float delta)
    {
        if (_opened is not { } view || !view.Exists() || !IsOpen)
            return;
        TmxObjectGroupController[] things = [.. view.GetAllBelow<TmxObjectGroupController>().Where(thing => thing is { Area: not null, Seen.ActiveInTree: true }
            && thing._ITmxLayer.Properties.Keys.Any(key => key.StartsWith("tap_", StringComparison.Ordinal)))];
        WorldGraphic[] pictures = [.. view.GetAllBelow<WorldGraphic>().Where(picture => picture is IHitTestable { HasHitMask: true }).OrderByDescending(picture => picture.Order)];
        if (_known.Add(string.Join(' ', things.Select(thing => thing.Node.Path).Concat(pictures.Select(picture => picture.Node.Name)))))
            Look(things, pictures, view.Get<TmxRootController>()!.Sight);
    }

    private void Look(TmxObjectGroupController[] things, WorldGraphic[] pictures, Sight sight)
    {
        var found = new Dictionary<TmxObjectGroupController, (int Seen, int Answered)>();
        (int columns, int rows) = ((int)Screen.Size.X / Step, (int)Screen.Size.Y / Step);
        WorldGraphic[] PicturesOf(TmxObjectGroupController thing) => Array.FindAll(pictures, picture => picture.Node.IsInside(thing.Seen!));

        for (int i = 0; i < columns * rows; i++)
        {
            Vector2 point = new Vector2(i % columns - columns / 2, i / columns - rows / 2) * Step;
            if (Array.Find(pictures, picture => ((IHitTestable)picture).HidesAt(point)) is not { } front
                || Array.Find(things, thing => front.Node.IsInside(thing.Seen!) || sight.LiesOn(PicturesOf(thing), front)) is not { } meant)
                continue;
            Node? hit = Input.At(point);
            TmxObjectGroupController? met = hit?.GetAbove<TmxObjectGroupController>();
            if (met is null && hit is not null and not { Name: "Middle" })
                continue;
            (int seen, int answered) = found.GetValueOrDefault(meant);
            found[meant] = (seen + 1, answered + (met is null ? 0 : 1));
        }
        Missed.AddRange(found.Where(thing => thing.Value.Seen >= LeastPoints && thing.Value.Answered < thing.Value.Seen * LeastShare)
            .Select(thing => $"{thing.Key.Node.Path} is seen at {thing.Value.Seen} points, and a tap is answered at {thing.Value.Answered} of them"));
    }
}
