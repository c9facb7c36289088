using System.Numerics;

namespace Engine;

/// <summary>
/// Every node is a rectangle relative to its parent's: between two anchors (fractions of the parent's size), with an offset and a pivot around which it
/// rotates. One without a size is simply a point. It uses design units; y grows upwards, and degrees are counterclockwise. Sizes and positions are computed
/// when they are read, so they are always up to date.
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
    private bool _isPlaceCurrent;
    private Vector2 _size;
    private Vector2 _localPosition;
    private Matrix3x2 _toWorld;

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point around which the rectangle rotates and scales, as a fraction of its size. It is also the origin of its children.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>How much larger than the space between the anchors the rectangle is. With both anchors on one point: its size.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    public Vector2 Scale { get => _scale; set => Set(ref _scale, value); }

    /// <summary>Degrees, counterclockwise. Full turns are kept: to a tween 720 is not 0.</summary>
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

    /// <summary>Of <see cref="TapArea"/>s that overlap, the one with the smaller depth gets the tap.</summary>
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
            UpdatePlace();
            return _size;
        }
        set
        {
            UpdatePlace();
            SizeDelta += value - _size;
        }
    }

    /// <summary>The rectangle, relative to its pivot.</summary>
    public Rect Rect
    {
        get
        {
            Vector2 size = Size;
            Vector2 min = -_pivot * size;
            return new Rect(min, min + size);
        }
    }

    /// <summary>From the parent's pivot to its own.</summary>
    public Vector2 LocalPosition
    {
        get
        {
            UpdatePlace();
            return _localPosition;
        }
        set
        {
            UpdatePlace();
            AnchoredPosition += value - _localPosition;
        }
    }

    public Vector2 WorldPosition
    {
        get => ToWorld.Translation;
        set => LocalPosition = _parent is not null && Matrix3x2.Invert(_parent.ToWorld, out Matrix3x2 back) ? Vector2.Transform(value, back) : value;
    }

    /// <summary>Transforms a point from the node's own space to the world's. Where there is no camera, that is the screen's.</summary>
    public ref readonly Matrix3x2 ToWorld
    {
        get
        {
            UpdatePlace();
            return ref _toWorld;
        }
    }

    public Place WorldPlace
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
            Place around = _parent?.WorldPlace ?? new Place(Vector2.Zero, 0, Vector2.One);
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

    /// <summary>Called by whatever the position depends on. If it was already unknown, so it is for all nodes below.</summary>
    internal void PlaceChanged()
    {
        if (!_isPlaceCurrent)
            return;
        _isPlaceCurrent = false;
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

    private void UpdatePlace()
    {
        if (_isPlaceCurrent)
            return;
        _isPlaceCurrent = true;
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
