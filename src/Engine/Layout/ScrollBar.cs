using System.Numerics;

namespace Engine;

/// <summary>
/// Shows which part of a <see cref="ScrollView"/>'s content is visible, and can be dragged. Its node is hidden while the content fits into the window.
/// </summary>
public sealed class ScrollBar : Component, IDrag
{
    private const float ShortestKnob = 0.1f;        // of the bar

    private ScrollView? _view;
    private bool _isDown;

    /// <summary>Covers as much of the bar as the window does of the content.</summary>
    public Node? Knob { get; set; }

    float IDrag.DragThreshold => 0f;

    public void OnDragBegin(Pointer pointer) => _view?.Stop();

    public void OnDrag(Pointer pointer)
    {
        if (_view is null || !Knob.Exists())
            return;
        Vector2 way = _view.Range / Vector2.Max(Vector2.One, Node.Size - Knob.Size) * pointer.Delta * new Vector2(1f, -1f);
        _view.Position = Vector2.Clamp(_view.Position + (_isDown ? way with { X = 0f } : way with { Y = 0f }), Vector2.Zero, _view.Range);
    }

    public void OnDragEnd(Pointer pointer)
    {
    }

    internal void Follow(ScrollView view, bool isDown)
    {
        (_view, _isDown) = (view, isDown);
        (float position, float range, float window) = isDown
            ? (view.Position.Y, view.Range.Y, view.Window.Height)
            : (view.Position.X, view.Range.X, view.Window.Width);
        Node.Active = range >= 1f;
        if (range < 1f || !Knob.Exists())
            return;
        float length = MathF.Max(ShortestKnob, window / (window + range));
        float begin = Math.Clamp(position / range, 0f, 1f) * (1f - length);
        if (isDown)
            (Knob.AnchorMin, Knob.AnchorMax) = (Knob.AnchorMin with { Y = 1f - begin - length }, Knob.AnchorMax with { Y = 1f - begin });
        else
            (Knob.AnchorMin, Knob.AnchorMax) = (Knob.AnchorMin with { X = begin }, Knob.AnchorMax with { X = begin + length });
    }
}
