using System.Numerics;

namespace Engine;

[Flags]
public enum ScrollAxis
{
    None = 0,
    Vertical = 1,
    Horizontal = 2,
    Both = Vertical | Horizontal,
}

/// <summary>
/// Lets the player scroll a node that is larger than the one around it, by dragging and with the wheel. It stores no scroll position: the position of the
/// content is the only one.
/// </summary>
public sealed class ScrollView : Component, IDrag, IWheel, IPointerEnter
{
    private const float WheelStep = 160f;

    private readonly ScrollMotion _across = new();
    private readonly ScrollMotion _down = new();
    private Vector2 _grabbedAt;
    private IDrag? _passedTo;
    private bool _hasNotches;

    /// <summary>What is moved. The node around it is the window through which it is seen.</summary>
    public Node? Content { get; set; }

    public ScrollAxis Axis { get; set; } = ScrollAxis.Vertical;

    /// <summary>Shows how far down it is scrolled.</summary>
    public ScrollBar? BarDown { get; set; }

    /// <summary>Shows how far to the right it is scrolled.</summary>
    public ScrollBar? BarAcross { get; set; }

    /// <summary>Can be pulled a little beyond its ends and springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Keeps moving when it is released.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>How far the window has moved over the content, from the upper left: to the right, and down.</summary>
    public Vector2 Position
    {
        get
        {
            Rect window = Window;
            Rect content = ContentRect;
            return new Vector2(window.Min.X - content.Min.X, content.Max.Y - window.Max.Y);
        }
        set
        {
            Vector2 way = value - Position;
            if (Content.Exists() && way != Vector2.Zero)
                Content.LocalPosition += new Vector2(MovesAcross ? -way.X : 0f, MovesDown ? way.Y : 0f);
        }
    }

    /// <summary>The position at the other end.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentRect.Size - Window.Size);

    /// <summary>The player holds it.</summary>
    public bool IsDragging { get; private set; }

    /// <summary>Where it will come to rest if nobody touches it.</summary>
    internal Vector2 Goal => Position + new Vector2(_across.WayLeft, _down.WayLeft);

    internal Rect Window => Content?.Parent?.Rect ?? default;

    private bool MovesAcross => (Axis & ScrollAxis.Horizontal) != 0;

    private bool MovesDown => (Axis & ScrollAxis.Vertical) != 0;

    private Rect ContentRect
    {
        get
        {
            if (!Content.Exists())
                return default;
            Rect own = Content.Rect;
            return new Rect(Content.LocalPosition + own.Min * Content.Scale, Content.LocalPosition + own.Max * Content.Scale);
        }
    }

    /// <summary>Stands still where it is.</summary>
    public void Stop()
    {
        _across.Stop();
        _down.Stop();
    }

    /// <summary>A finger stops what still glides.</summary>
    void IPointerEnter.OnPointerEnter(Pointer pointer) => Stop();

    void IDrag.OnDragBegin(Pointer pointer)
    {
        Vector2 way = pointer.Position - pointer.Start;
        bool isMine = MathF.Abs(way.X) > MathF.Abs(way.Y) ? MovesAcross : MovesDown;
        _passedTo = isMine ? null : Node.Parent?.GetAbove<IDrag>();
        if (_passedTo is not null)
        {
            _passedTo.OnDragBegin(pointer);
            return;
        }
        IsDragging = true;
        _grabbedAt = PlaceOf(pointer);
        (Vector2 position, Vector2 range, Vector2 window) = (Position, Range, Window.Size);
        _across.Grab(position.X, range.X, window.X);
        _down.Grab(position.Y, range.Y, window.Y);
    }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (_passedTo is not null)
        {
            _passedTo.OnDrag(pointer);
            return;
        }
        Vector2 way = PlaceOf(pointer) - _grabbedAt;
        (Vector2 range, Vector2 window) = (Range, Window.Size);
        Position = new Vector2(_across.Follow(-way.X, range.X, window.X, Elastic), _down.Follow(way.Y, range.Y, window.Y, Elastic));
    }

    void IDrag.OnDragEnd(Pointer pointer)
    {
        _passedTo?.OnDragEnd(pointer);
        _passedTo = null;
        IsDragging = false;
        if (!Glides)
            Stop();
    }

    /// <summary>The wheel scrolls vertically: a row inside a list passes it on to the list.</summary>
    bool IWheel.LeavesWheel => !MovesDown && Node.Parent?.GetAbove<ScrollView>() is { MovesDown: true };

    /// <summary>Cells that snap go on by one for each notch, or for each swipe.</summary>
    void IWheel.OnWheel(float turns, bool isNew)
    {
        if (isNew)
            _hasNotches = turns % 1f == 0f;             // a part of a swipe can be a whole turn, too, but hardly its first one
        if (Content?.Get<CellList>() is not { Snaps: true } cells)
            (MovesDown ? _down : _across).Turn(-turns * WheelStep);
        else if (isNew || _hasNotches)
            cells.Step(-Math.Sign(turns));
    }

    protected override void OnDisabled()
    {
        Stop();
        IsDragging = false;
    }

    protected override void OnUpdate(float delta)
    {
        if (BarDown.Exists())
            BarDown.Follow(this, isDown: true);
        if (BarAcross.Exists())
            BarAcross.Follow(this, isDown: false);
        if (delta <= 0f)
            return;
        (Vector2 position, Vector2 range) = (Position, Range);
        if (IsDragging)
        {
            _across.Hold(position.X, delta);
            _down.Hold(position.Y, delta);
            return;
        }
        Position = new Vector2(
            MovesAcross ? _across.Glide(position.X, range.X, Elastic, delta) : position.X,
            MovesDown ? _down.Glide(position.Y, range.Y, Elastic, delta) : position.Y);
    }

    private Vector2 PlaceOf(Pointer pointer) =>
        Content?.Parent is { } window && Matrix3x2.Invert(window.ToWorld, out Matrix3x2 back) ? Vector2.Transform(pointer.Position, back) : pointer.Position;
}
