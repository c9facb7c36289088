using System.Numerics;

namespace Game.Ui;

/// <summary>
/// Highlights what the mouse can press: its picture glows, and the pointer becomes a hand. Things without a picture of their own, such as everything that can
/// be found in a place, do not reveal themselves in this way.
/// </summary>
public sealed class HoverLight : Component
{
    private const float Seconds = 0.1f;

    private Node? _over;
    private Image? _picture;
    private float _light;

    public Color Edge = new(1f, 0xDF / 255f, 0xA0 / 255f, 0.9f);

    protected override void OnUpdate(float delta)
    {
        Node? over = Taps.Enabled && Input.FreeMouse is { } point ? Input.At(point) : null;
        if (over != _over)
            ComeOver(over);
        bool isLit = _picture.Exists() && _picture.Node.GetAbove<IPointerClick>() is Button { IsInteractable: true } or Toggle { IsInteractable: true };
        Device.Current.IsPointing = isLit;
        if (!_picture.Exists())
            return;
        _light = isLit ? MathF.Min(1f, _light + Clock.UnscaledDelta / Seconds) : 0f;
        _picture.Edge = Edge.WithAlpha(_light * Edge.A);
    }

    private void ComeOver(Node? over)
    {
        if (_picture.Exists())
            _picture.Edge = default;
        _over = over;
        _light = 0f;
        _picture = over?.GetAbove<IPointerClick>() is Component button ? PictureOf(button.Node) : null;
    }

    /// <summary>The first visible picture, unless it is the whole background.</summary>
    private static Image? PictureOf(Node button)
    {
        Image? picture = button.GetAllBelow<Image>().Find(image => image is { Sprite: not null, Alpha: > 0f });
        Vector2 size = button.Size * button.WorldPlace.Scale;
        return size.X < Screen.Size.X * 0.8f || size.Y < Screen.Size.Y * 0.8f ? picture : null;
    }
}
