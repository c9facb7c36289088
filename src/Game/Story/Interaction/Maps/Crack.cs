using System.Globalization;
using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>
/// A place that is seen through a narrow crack. The layer holds the walls on both sides and, as its last picture, the crack's edges. The player drags it,
/// wherever he touches the place, or taps where he wants to look; things behind the walls cannot be tapped. The story moves it by the event "look", with the
/// point of the map that is to be in its middle.
/// </summary>
public sealed class Crack : Component
{
    private const string Look = "look";
    private const float LookSeconds = 0.6f;
    private const int BehindAllThings = 900;

    /// <summary>How close to the sides of the place its middle can come.</summary>
    private const float Margin = 240f;

    private static readonly Vector2 PlaceSize = new(2436f, 1500f);

    private Node _view = null!;
    private float _middle;

    protected override void OnStart()
    {
        _view = Get<TmxUtility>()!.rootObject;
        _middle = Node.Children[^1].LocalPosition.X;
        var all = new Node("Hold") { Parent = _view, Pivot = new Vector2(0f, 1f), SizeDelta = PlaceSize, LocalPosition = Vector2.Zero, Depth = BehindAllThings };
        all.Add<TapArea>(area => area.SortingLayer = SortingLayer.Background);
        all.Add<PointerHandler>().Crack = this;
        _view.Add<PointerHandler>().Crack = this;       // dragging a thing moves the crack, too
        NotificationCenter.Instance?.AddObserver(Look, LookAt);
    }

    protected override void OnDestroyed() => NotificationCenter.Instance?.RemoveObserver(Look, LookAt);

    private void LookAt(object? point)
    {
        if (float.TryParse(point as string, CultureInfo.InvariantCulture, out float x))
            GlideTo(x);
    }

    private void GlideTo(float x)
    {
        Tween.KillAllOf(Node);
        Node.MoveTo(Node.LocalPosition with { X = Within(x - _middle) }, LookSeconds, Ease.OutSine);
    }

    private void Pull(float way)
    {
        Tween.KillAllOf(Node);
        Node.LocalPosition = Node.LocalPosition with { X = Within(Node.LocalPosition.X + way / _view.ToWorld.M11) };
    }

    private float Within(float x) => Math.Clamp(x, Margin - _middle, PlaceSize.X - Margin - _middle);

    private sealed class PointerHandler : Component, IDrag, IPointerClick
    {
        public Crack Crack { get; set; } = null!;

        public void OnDragBegin(Pointer pointer)
        {
        }

        public void OnDrag(Pointer pointer) => Crack.Pull(pointer.Delta.X);

        public void OnDragEnd(Pointer pointer)
        {
        }

        public void OnPointerClick(Pointer pointer)
        {
            if (Matrix3x2.Invert(Crack._view.ToWorld, out Matrix3x2 back))
                Crack.GlideTo(Vector2.Transform(pointer.Position, back).X);
        }
    }
}
