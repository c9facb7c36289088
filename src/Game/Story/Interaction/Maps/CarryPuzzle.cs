using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The player picks up the pictures of the group, one after another, and puts them down on the last one, which is invisible. A picture that lies there is
/// removed from the map; a flag with its layer's name remembers it. The group is solved when all lie there.
/// </summary>
public sealed class CarryPuzzle : BasePuzzleController
{
    private const float LaySeconds = 0.2f;
    private const float ReturnSeconds = 0.35f;

    private TmxUtility _group = null!;
    private Node[] _things = [];
    private Node _zone = null!;

    private SM_StoryGame Scene => _group._SceneManager!;

    /// <summary>The flags that it sets.</summary>
    public static IEnumerable<string> FlagsOf(TmxLayer group) =>
        group.Properties.GetValue("p_classname") == nameof(CarryPuzzle) ? group.Layers.SkipLast(1).Select(thing => thing.Name) : [];

    protected override void OnStart()
    {
        _group = Get<TmxUtility>()!;
        WorldSprite[] pictures = [.. Node.Children.Select(layer => layer.Get<WorldSprite>()).OfType<WorldSprite>()];
        foreach (WorldSprite picture in pictures)
        {
            picture.Node.Pivot = new Vector2(0.5f);
            picture.Node.SizeDelta = picture.Sprite?.PixelsIn(picture.Box).Size ?? Vector2.Zero;
        }
        _things = [.. pictures.SkipLast(1).Select(picture => picture.Node)];
        _zone = pictures[^1].Node;
        pictures[^1].Alpha = 0f;
        _zone.Add<Dropzone>().isOneTarget = false;
        foreach (Node thing in _things)
            MakeCarried(thing);
    }

    private void MakeCarried(Node thing)
    {
        thing.Active = !IsLaidDown(thing);
        thing.Depth = -1000;                                // nothing else takes its taps
        thing.Add<TapArea>(area => (area.SortingLayer, area.Order) = (_group.currentSortingLayerName, int.MaxValue));
        Draggable draggable = thing.Add<Draggable>();
        draggable.OnDragStart = _ => draggable.SetOriginalPos(thing.WorldPosition);     // now, since a close-up may have been scaled before
        Dropable dropable = thing.Add<Dropable>();
        dropable.OnDropAccepted = _ =>
        {
            Glide(thing, _zone.WorldPosition, LaySeconds, () => LayDown(thing));
            return false;
        };
        dropable.OnDropRejected = _ =>
        {
            Glide(thing, draggable.OriginalPos, ReturnSeconds, () => OnIncorrect?.Invoke());
            return false;
        };
    }

    private bool IsLaidDown(Node thing) => Scene.SaveController.GetBoolFlag(thing.Name);

    /// <summary>Moves a picture. Taps are off until it arrives.</summary>
    private static void Glide(Node thing, Vector2 to, float seconds, Action arrived)
    {
        IDisposable taps = Taps.Block(thing.Get<Draggable>());
        Tween.To(thing, () => thing.WorldPosition, place => thing.WorldPosition = place, to, seconds).OnDone(arrived).OnKill(taps.Dispose);
    }

    private void LayDown(Node thing)
    {
        thing.Active = false;
        Scene.SaveController.SetFlag($"{thing.Name}:true");
        if (_group.ITmxLayer.Properties.List_TapTalk is { } talks)
            Scene.MainController.ShowTalk(talks);
        if (_things.All(IsLaidDown))
            OnCorrect?.Invoke();
    }
}
