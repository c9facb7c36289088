using System.Numerics;
using Game.Ui;

namespace Game.Gallery;

/// <summary>
/// A picture that can be read closely: the wheel zooms, a double click zooms in at once, and a drag moves it. A single click shows or hides the back button.
/// </summary>
public sealed class ZoomView : Component, IDrag, IWheel, IPointerClick
{
    private const float Nearest = 4f;
    private const float Near = 2.2f;
    private const float WheelStep = 1.25f;
    private const float ZoomSeconds = 0.2f;
    private const float SecondClickSeconds = 0.3f;
    private const float ButtonSeconds = 1f;
    private const float FadeSeconds = 0.1f;
    private const float ExplainSeconds = 3.5f;
    private const float ExplainFadeSeconds = 0.5f;

    // Set by the template
    public Image ScrollViewImage = null!;
    public UIButton btn_Close = null!;
    public Text Explain = null!;

    private float _zoom = 1f;
    private Tween? _motion;
    private Tween? _click;
    private Vector2 _grabbed;

    private Node Picture => ScrollViewImage.Node;

    private Group WayBack => btn_Close.Node.GetOrAdd<Group>();

    /// <summary>The scale at which the whole picture is visible.</summary>
    private float Whole => MathF.Min(Node.Size.X / Picture.Size.X, Node.Size.Y / Picture.Size.Y);

    /// <param name="help">The text that explains the controls.</param>
    public void Show(Sprite picture, string help, Action close)
    {
        Explain.Value = help;
        ScrollViewImage.Sprite = picture;
        ScrollViewImage.FitNative();
        btn_Close.Clicked += close;
        OnScreenChanged();
        _click = Tween.Call(Node, ButtonSeconds, () => ShowButton(false));
        Tween.Call(Node, ExplainSeconds, () => Explain.Node.Parent!.FadeTo(0f, ExplainFadeSeconds));
    }

    void IWheel.OnWheel(float turns, bool isNew)
    {
        _motion?.Complete();
        ZoomTo(_zoom * MathF.Pow(WheelStep, turns), Input.FreeMouse ?? Input.Touch ?? Vector2.Zero);
    }

    void IPointerClick.OnPointerClick(Pointer pointer)
    {
        bool isSecond = _click is { IsOver: false, Duration: SecondClickSeconds };
        _click?.Kill();
        if (isSecond)
            ZoomTo(_zoom > 1f ? 1f : Near, pointer.Position);
        else
            _click = Tween.Call(Node, SecondClickSeconds, () => ShowButton(!WayBack.BlocksTaps));
    }

    void IDrag.OnDragBegin(Pointer pointer)
    {
        _motion?.Complete();
        _grabbed = Picture.AnchoredPosition - pointer.Position;
    }

    void IDrag.OnDrag(Pointer pointer) => Put(_grabbed + pointer.Position);

    void IDrag.OnDragEnd(Pointer pointer)
    {
    }

    protected override void OnScreenChanged()
    {
        if (ScrollViewImage.Sprite is null)
            return;
        _motion?.Complete();
        Zoom(_zoom, Vector2.Zero, -Picture.AnchoredPosition / Picture.Scale);
    }

    /// <summary>Zooms, keeping the point under the mouse in place.</summary>
    private void ZoomTo(float zoom, Vector2 at)
    {
        _motion?.Complete();
        Vector2 held = (at - Picture.AnchoredPosition) / Picture.Scale;
        _motion = Tween.To(Node, () => _zoom, value => Zoom(value, at, held), Math.Clamp(zoom, 1f, Nearest), ZoomSeconds);
    }

    private void Zoom(float zoom, Vector2 at, Vector2 held)
    {
        _zoom = zoom;
        Picture.Scale = new Vector2(Whole * zoom);
        Put(at - held * Picture.Scale);
    }

    /// <summary>Moves the picture, but only as far as it still fills the screen.</summary>
    private void Put(Vector2 place)
    {
        Vector2 room = Vector2.Max(Vector2.Zero, (Picture.Size * Picture.Scale - Node.Size) / 2f);
        Picture.AnchoredPosition = Vector2.Clamp(place, -room, room);
    }

    private void ShowButton(bool isShown)
    {
        WayBack.Interactable = WayBack.BlocksTaps = isShown;        // while it is hidden, a click at its place shows it like any other
        WayBack.FadeTo(isShown ? 1f : 0f, FadeSeconds, Ease.InSine);
    }
}
