using System.Numerics;

namespace Engine;

/// <summary>
/// Every node is a rectangle that hangs on its parent's: between two anchors (shares of the parent's size), with an offset and a pivot
/// on which it turns. One without a size is simply a point. Units are those of the design, y grows upwards, degrees turn to the left.
/// Sizes and places are worked out when they are read, so they are right at any moment.
/// </summary>
public sealed partial class Node
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 _anchorMin = Middle;
    private Vector2 _anchorMax = Middle;
    private Vector2 _pivot = Middle;
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private bool _placeIsKnown;
    private Vector2 _size;
    private Vector2 _localPosition;
    private Matrix3x2 _toWorld;

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point on which the rectangle turns and grows, as a share of its size. It is also the origin of its children.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>How much larger than the space between the anchors the rectangle is. With both anchors on one point: its size.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    public Vector2 Scale { get => _scale; set => Set(ref _scale, value); }

    /// <summary>Degrees, to the left. It keeps whole turns: 720 is not 0 to a tween.</summary>
    public float Rotation
    {
        get => _rotation;
        set
        {
            if (Alive()._rotation == value)
                return;
            _rotation = value;
            PlaceChanged();
        }
    }

    /// <summary>Nearness to the player among <see cref="TapArea"/>s that lie on each other: the smaller one takes the tap.</summary>
    public float Depth { get; set; }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            KnowPlace();
            return _size;
        }
        set
        {
            KnowPlace();
            SizeDelta += value - _size;
        }
    }

    /// <summary>The rectangle around the own pivot.</summary>
    public Rect Rect
    {
        get
        {
            Vector2 size = Size;
            Vector2 min = -_pivot * size;
            return new Rect(min, min + size);
        }
    }

    /// <summary>From the parent's pivot to the own one.</summary>
    public Vector2 LocalPosition
    {
        get
        {
            KnowPlace();
            return _localPosition;
        }
        set
        {
            KnowPlace();
            AnchoredPosition += value - _localPosition;
        }
    }

    public Vector2 WorldPosition
    {
        get => ToWorld.Translation;
        set => LocalPosition = _parent is not null && Matrix3x2.Invert(_parent.ToWorld, out Matrix3x2 back) ? Vector2.Transform(value, back) : value;
    }

    /// <summary>Takes a point from around the own pivot to the screen's units.</summary>
    public ref readonly Matrix3x2 ToWorld
    {
        get
        {
            KnowPlace();
            return ref _toWorld;
        }
    }

    public Place PlaceOnScreen
    {
        get
        {
            Matrix3x2 all = ToWorld;
            float rotation = 0;
            for (Node? node = this; node is not null; node = node._parent)
                rotation += node._rotation;
            return new Place(all.Translation, rotation, all.Size());
        }
        set
        {
            Place around = _parent?.PlaceOnScreen ?? new Place(Vector2.Zero, 0, Vector2.One);
            Rotation = value.Rotation - around.Rotation;
            Scale = new Vector2(Divide(value.Scale.X, around.Scale.X), Divide(value.Scale.Y, around.Scale.Y));
            WorldPosition = value.Position;
        }
    }

    /// <summary>Fills the parent, less these margins.</summary>
    public void Stretch(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new Vector2(margin), new Vector2(-margin));
    }

    /// <summary>Raised by whatever the place depends on; below a node that is not known nothing is.</summary>
    internal void PlaceChanged()
    {
        if (!_placeIsKnown)
            return;
        _placeIsKnown = false;
        for (int i = 0; i < _childCount; i++)
            _children[i].PlaceChanged();
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + _sizeDelta * _pivot;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        Alive();
        if (field == value)
            return;
        field = value;
        PlaceChanged();
    }

    private void KnowPlace()
    {
        if (_placeIsKnown)
            return;
        _placeIsKnown = true;
        Vector2 origin = Vector2.Zero;
        Vector2 space = Vector2.Zero;
        if (_parent is not null)
        {
            space = _parent.Size;
            origin = -_parent._pivot * space;
        }
        Vector2 between = (_anchorMax - _anchorMin) * space;
        _size = between + _sizeDelta;
        _localPosition = origin + _anchorMin * space + between * _pivot + _anchoredPosition;
        _toWorld = Matrix3x2.CreateScale(_scale);
        if (_rotation != 0)
            _toWorld *= Matrix3x2.CreateRotation(_rotation * (MathF.PI / 180));
        _toWorld.Translation = _localPosition;
        if (_parent is not null)
            _toWorld *= _parent.ToWorld;
    }
}
