using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the player move a node that is larger than the one around it, by dragging and with the wheel. It keeps no position of its own:
/// where the content stands is where it is scrolled to.
/// </summary>
public sealed class ScrollView : Component, IDrag, IWheel
{
    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float SpeedLeft = 0.135f;

    private const float WheelStep = 160f;
    private const float WheelHaste = 14f;
    private const float SpringHaste = 12f;
    private const float Slowest = 4f;

    private Vector2 _speed;
    private Vector2 _wheel;
    private Vector2 _before;
    private Vector2 _grabbed;
    private Vector2 _grabbedAt;
    private bool _isDragging;
    private IDrag? _passedTo;

    /// <summary>What is moved. The node around it is the window through which it is seen.</summary>
    public Node Content { get; set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Can be pulled a little beyond its ends and springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Runs on when it is let go.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>How far the content has moved from its upper left end: to the left, and up.</summary>
    public Vector2 Position
    {
        get
        {
            Rect content = ContentRect;
            Rect window = Window;
            return new Vector2(window.Min.X - content.Min.X, content.Max.Y - window.Max.Y);
        }
        set
        {
            Vector2 way = value - Position;
            Content.LocalPosition += new Vector2(Horizontal ? -way.X : 0f, Vertical ? way.Y : 0f);
        }
    }

    /// <summary>The position at which the other end is seen.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentRect.Size - Window.Size);

    private Rect Window => Content.Parent!.Rect;

    private Rect ContentRect
    {
        get
        {
            Rect own = Content.Rect;
            return new Rect(Content.LocalPosition + own.Min * Content.Scale, Content.LocalPosition + own.Max * Content.Scale);
        }
    }

    /// <summary>Stands still where it is.</summary>
    public void Stop()
    {
        _speed = Vector2.Zero;
        _wheel = Vector2.Zero;
    }

    void IDrag.OnDragBegin(Pointer pointer)
    {
        _passedTo = IsMine(pointer.Position - pointer.Start) ? null : Node.Parent?.GetAbove<IDrag>();
        if (_passedTo is not null)
        {
            _passedTo.OnDragBegin(pointer);
            return;
        }
        Stop();
        _isDragging = true;
        _before = Position;
        _grabbed = Pulled(Position);
        _grabbedAt = PlaceOf(pointer);
    }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (_passedTo is not null)
        {
            _passedTo.OnDrag(pointer);
            return;
        }
        Vector2 way = PlaceOf(pointer) - _grabbedAt;
        Position = Resisted(_grabbed + new Vector2(-way.X, way.Y));
    }

    void IDrag.OnDragEnd(Pointer pointer)
    {
        _passedTo?.OnDragEnd(pointer);
        _passedTo = null;
        _isDragging = false;
        if (!Glides)
            _speed = Vector2.Zero;
    }

    void IWheel.OnWheel(float turns) => _wheel += (Vertical ? Vector2.UnitY : Vector2.UnitX) * (-turns * WheelStep);

    protected override void OnDisabled()
    {
        Stop();
        _isDragging = false;
    }

    protected override void OnUpdate(float delta)
    {
        if (delta <= 0f || !Content.Exists())
            return;
        Vector2 position = Position;
        if (_isDragging)
        {
            _speed = Vector2.Lerp(_speed, (position - _before) / delta, MathF.Min(1f, delta * 10f));
            _before = position;
            return;
        }
        Vector2 wheel = _wheel * (1f - MathF.Exp(-WheelHaste * delta));
        _wheel -= wheel;
        if (_wheel.LengthSquared() < 0.25f)
            _wheel = Vector2.Zero;
        Vector2 range = Range;
        Vector2 next = position;
        if (Horizontal)
            next.X = Glide(position.X, range.X, wheel.X, ref _speed.X, delta);
        if (Vertical)
            next.Y = Glide(position.Y, range.Y, wheel.Y, ref _speed.Y, delta);
        if (next != position)
            Position = next;
    }

    private float Glide(float position, float range, float wheel, ref float speed, float delta)
    {
        float inside = Math.Clamp(position, 0f, range);
        float over = position - inside;
        if (over != 0f && Elastic)
            return inside + Spring(over, ref speed, delta);
        if (wheel != 0f)
            return Math.Clamp(inside + wheel, 0f, range);
        position = inside + speed * delta;
        speed *= MathF.Pow(SpeedLeft, delta);
        if (MathF.Abs(speed) < Slowest)
            speed = 0f;
        if (Elastic || (position >= 0f && position <= range))
            return position;
        speed = 0f;
        return Math.Clamp(position, 0f, range);
    }

    /// <summary>Swings back to 0 as fast as it can without running past it.</summary>
    private static float Spring(float over, ref float speed, float delta)
    {
        float push = speed + SpringHaste * over;
        float left = MathF.Exp(-SpringHaste * delta);
        speed = (speed - SpringHaste * push * delta) * left;
        over = (over + push * delta) * left;
        if (MathF.Abs(over) > 0.5f || MathF.Abs(speed) > Slowest)
            return over;
        speed = 0f;
        return 0f;
    }

    /// <summary>A drag along an axis on which this view does not move belongs to the one around it.</summary>
    private bool IsMine(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    private Vector2 PlaceOf(Pointer pointer) =>
        Matrix3x2.Invert(Content.Parent!.ToWorld, out Matrix3x2 back) ? Vector2.Transform(pointer.Position, back) : pointer.Position;

    private Vector2 Resisted(Vector2 position)
    {
        Vector2 inside = Vector2.Clamp(position, Vector2.Zero, Range);
        if (!Elastic)
            return inside;
        Vector2 over = position - inside;
        Vector2 size = Window.Size;
        return inside + new Vector2(Resisted(over.X, size.X), Resisted(over.Y, size.Y));
    }

    /// <summary>Where the pointer has pulled the content that resists so far.</summary>
    private Vector2 Pulled(Vector2 position)
    {
        Vector2 inside = Vector2.Clamp(position, Vector2.Zero, Range);
        Vector2 over = position - inside;
        Vector2 size = Window.Size;
        return inside + new Vector2(Pulled(over.X, size.X), Pulled(over.Y, size.Y));
    }

    /// <summary>The further it is pulled beyond its end, the less it follows; it never comes further than its own size.</summary>
    private static float Resisted(float over, float size) => over * size / (MathF.Abs(over) + size * 2f);

    private static float Pulled(float over, float size) => over * size * 2f / MathF.Max(1f, size - MathF.Abs(over));
}
