using System.Numerics;

namespace Engine;

/// <summary>A value that is pulled along a line. The handle stands between the ends of its own parent; the filled part follows it.</summary>
public class Slider : Component, IPointerDown, IDrag
{
    private float _value;

    public float Least { get; set; }

    public float Most { get; set; } = 1f;

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole { get; set; }

    public bool Interactable { get; set; } = true;

    public Node? Handle { get; set; }

    public Image? Filled { get; set; }

    public event Action<float>? Changed;

    public float Value
    {
        get => _value;
        set
        {
            float next = Math.Clamp(IsWhole ? MathF.Round(value) : value, Least, Most);
            if (next == _value)
                return;
            _value = next;
            Show();
            Changed?.Invoke(next);
        }
    }

    private float Share => Most > Least ? (_value - Least) / (Most - Least) : 0f;

    public void SetWithoutNotice(float value)
    {
        _value = Math.Clamp(value, Least, Most);
        Show();
    }

    public void OnPointerDown(Pointer pointer) => PullTo(pointer.Position);

    public void OnDragBegin(Pointer pointer) => PullTo(pointer.Position);

    public void OnDrag(Pointer pointer) => PullTo(pointer.Position);

    public void OnDragEnd(Pointer pointer)
    {
    }

    protected override void OnEnabled() => Show();

    private void PullTo(Vector2 point)
    {
        Node line = Handle?.Parent ?? Node;
        if (!Interactable || !Group.LetsUse(Node) || !Matrix3x2.Invert(line.ToWorld, out Matrix3x2 back))
            return;
        Rect rect = line.Rect;
        Value = float.Lerp(Least, Most, (Vector2.Transform(point, back).X - rect.Min.X) / MathF.Max(1f, rect.Width));
    }

    private void Show()
    {
        if (Handle.Exists())
        {
            Handle.AnchorMin = Handle.AnchorMin with { X = Share };
            Handle.AnchorMax = Handle.AnchorMax with { X = Share };
        }
        if (Filled.Exists())
            Filled.Fill = Share;
    }
}
