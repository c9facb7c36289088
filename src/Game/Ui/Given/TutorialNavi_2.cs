// These members work, but the game itself does not call them.

using System.Numerics;
using Game.Framework.Util;

namespace Game.Ui;

/// <summary>
/// Darkens the screen except for a hole over one object, with an arrow at its edge. Taps go through the hole or call an action there. Instead, a tap anywhere
/// on the screen can call one.
/// </summary>
public sealed class TutorialNavi_2 : Component
{
    private const float Dark = 120f / 255f;

    /// <summary>Too faint to see, but it still receives taps.</summary>
    private const float Clear = 1f / 255f;

    // Set by the template
    public Sprite[] txMask = [];
    public Node rtfMask = null!;
    public Node rtfAllow = null!;
    public Button btnMask = null!;
    public Button btnFullScreenTap = null!;

    private float _angle;
    private float _padding;

    /// <summary>The node that the hole follows.</summary>
    public Node? MaskTarget { get; private set; }

    /// <param name="angle">The arrow's position, in degrees clockwise from the top.</param>
    public void SetMask_TargetObjext(Node target, float angle, float padding)
    {
        MaskTarget = target;
        _angle = angle;
        _padding = padding;
        Follow();
    }

    public void SetMask_Circle(float x, float y, float size, float angle, float padding) => SetShape(0, x, y, size, size, angle, padding);

    public void SetMask_Square(float x, float y, float width, float height, float angle, float padding) => SetShape(1, x, y, width, height, angle, padding);

    public void SetMask_ChangeImage(int index) => Node.Part<SpriteMask>("MaskObject").Sprite = txMask[Math.Clamp(index, 0, txMask.Length - 1)];

    public void SetMask_Postion(float x, float y) => rtfMask.LocalPosition = new Vector2(x, y);

    public void SetMask_Rendering(float width, float height, float angle, float padding)
    {
        rtfMask.Size = new Vector2(width, height);
        PutArrow(width + padding, height + padding, angle);
    }

    public void SetMask_EnableAllow(bool isActive) => rtfAllow.Active = isActive;

    /// <summary>Without an action, taps go through the hole.</summary>
    public void AddTapEvent_TargetMask(Action? action)
    {
        Bind(btnMask, action);
        btnMask.Get<TapArea>()!.CatchesTaps = action is not null;
    }

    public void AddTapEvent_FullScreen(Action? action)
    {
        Bind(btnFullScreenTap, action);
        btnFullScreenTap.Node.Active = true;
    }

    public void SetMask_EnableFullScreenMask(bool isActive)
    {
        Node.SetActive("MaskObject", isActive);
        btnFullScreenTap.Get<Image>()!.Color = Color.Black.WithAlpha(isActive ? Dark : Clear);
    }

    public void SetMask_TapTargetEnable(bool isActive) => btnFullScreenTap.Node.Active = isActive;

    protected override void OnLateUpdate(float delta)
    {
        if (MaskTarget.Exists())
            rtfMask.WorldPosition = MiddleOf(MaskTarget);
    }

    private static Vector2 MiddleOf(Node node) => Vector2.Transform((node.Rect.Min + node.Rect.Max) / 2f, node.ToWorld);

    private static void Bind(Button button, Action? action)
    {
        button.RemoveAllListeners();
        button.Interactable = true;
        if (action is not null)
            button.Clicked += action;
    }

    private void Follow()
    {
        Vector2 size = MaskTarget!.Size + new Vector2(_padding);
        rtfMask.Size = size;
        rtfMask.WorldPosition = MiddleOf(MaskTarget);
        PutArrow(size.X, size.Y, _angle);
    }

    private void SetShape(int shape, float x, float y, float width, float height, float angle, float padding)
    {
        SetMask_ChangeImage(shape);
        SetMask_Postion(x, y);
        SetMask_Rendering(width, height, angle, padding);
    }

    private void PutArrow(float width, float height, float angle)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(angle));
        rtfAllow.LocalPosition = new Vector2(sin * width / 2f, cos * height / 2f);
        rtfAllow.Rotation = -angle;
    }
}
