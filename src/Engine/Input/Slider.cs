using System.Numerics;

namespace Engine;

/// <summary>A value that is dragged along a line from left to right. The handle moves within its parent; the filled part follows it.</summary>
public class Slider : Component, IPointerDown, IPointerUp, IDrag
{
    private float _value;
    private bool _isHeld;

    public float Least { get; set => Set(ref field, value); }

    public float Most { get; set => Set(ref field, value); } = 1f;

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole { get; set => Set(ref field, value); }

    public bool Interactable { get; set; } = true;

    public Node? Handle { get; set; }

    public Image? Filled { get; set; }

    /// <summary>Raised for each new value, but not for the one that content has set.</summary>
    public event Action<float>? Changed;

    public event Action? Released;

    public float Value
    {
        get => Math.Clamp(IsWhole ? MathF.Round(_value) : _value, Least, MathF.Max(Least, Most));
        set
        {
            float before = Value;
            SetWithoutNotice(value);
            if (Value != before && IsCreated)
                Changed?.Invoke(Value);
        }
    }

    float IDrag.DragThreshold => 0f;

    private Node Line => Handle?.Parent ?? Node;

    public void SetWithoutNotice(float value) => Set(ref _value, value);

    public void OnPointerDown(Pointer pointer)
    {
        if (!Interactable || !Group.AllowsInput(Node))
            return;
        _isHeld = true;
        PullTo(pointer.Position);
    }

    public void OnPointerUp(Pointer pointer) => LetGo();

    public void OnDragBegin(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        if (_isHeld)
            PullTo(pointer.Position);
    }

    public void OnDragEnd(Pointer pointer) => LetGo();

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => LetGo();

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (IsLive)
            Show();
    }

    private void PullTo(Vector2 point)
    {
        if (!Matrix3x2.Invert(Line.ToWorld, out Matrix3x2 back))
            return;
        Rect line = Line.Rect;
        Value = float.Lerp(Least, Most, (Vector2.Transform(point, back).X - line.Min.X) / MathF.Max(1f, line.Width));
    }

    private void LetGo()
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        Released?.Invoke();
    }

    private void Show()
    {
        float share = Most > Least ? (Value - Least) / (Most - Least) : 0f;
        if (Handle.Exists())
        {
            Handle.AnchorMin = Handle.AnchorMin with { X = share };
            Handle.AnchorMax = Handle.AnchorMax with { X = share };
        }
        if (Filled.Exists())
            Filled.Fill = share;
    }
}
