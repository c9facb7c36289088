using System.Numerics;
using Game.Framework.Util;
using Game.Ui;

namespace Game.App;

/// <summary>
/// Guides the player through a screen. It darkens everything, puts copies of single controls on top, so that only these can be tapped, points at them with
/// arrows, and shows a text. It can also wait for a tap anywhere.
/// </summary>
public sealed class TutorialNavi : ExtendedBehaviour
{
    private const float TapRest = 0.3f;
    private const float PopupButtonDistance = 150f;

    // Set by the template
    public Image goOverlays = null!;
    public Node goCreateField = null!;
    public Node rtfNaviWindow = null!;
    public Template InstanceArrow = null!;
    public Button btnFullScreen = null!;

    private static readonly Dictionary<NaviPostion, (AnchorPresets Anchor, Vector2 Pivot, float OffsetY)> Places = new()
    {
        [NaviPostion.Top] = (AnchorPresets.TopCenter, new Vector2(0.5f, 1f), -200f),
        [NaviPostion.Center] = (AnchorPresets.MiddleCenter, new Vector2(0.5f), 150f),
        [NaviPostion.Buttom] = (AnchorPresets.BottonCenter, new Vector2(0.5f, 0f), 200f),
    };

    private readonly List<(Node Copy, Node Original)> _copies = [];

    /// <summary>The position of the panel with the text.</summary>
    public enum NaviPostion
    {
        None = 0,
        Top = 1,
        Center = 2,
        Buttom = 3,
    }

    /// <summary>Where an arrow points; it stands on the opposite side.</summary>
    public enum ArrowDirection
    {
        Top = 0,
        Buttom = 1,
        Left = 2,
        Right = 3,
    }

    public Node GetCreateField => goCreateField;

    /// <param name="OverlaysEnable">When it is switched off: if false, the dark overlay stays, invisible, and still catches all taps.</param>
    public void SetActiveNaviPanle(bool isEnable, bool OverlaysEnable = true)
    {
        goOverlays.Node.Active = isEnable || !OverlaysEnable;
        goOverlays.Color = isEnable ? Color.White : GlobalColor.AlphaZero;
        SetActiveNaviWindow(isEnable);
    }

    public void SetActiveNaviWindow(bool isActive) => rtfNaviWindow.Active = isActive;

    /// <summary>The next tap anywhere calls the action, once. Null removes this, and taps get through again.</summary>
    public void SetFullScreenTapEvent(Action? action)
    {
        btnFullScreen.RemoveAllListeners();
        btnFullScreen.Node.Active = action is not null;
        if (action is null)
            return;
        SetActiveNaviPanle(true);
        btnFullScreen.Clicked += FullScreenTapped;
        btnFullScreen.Clicked += action;
    }

    public void SetNaviPostion(NaviPostion place, string text, float? offsetX = null, float? offsetY = null)
    {
        if (Places.TryGetValue(place, out (AnchorPresets Anchor, Vector2 Pivot, float OffsetY) preset))
        {
            rtfNaviWindow.Pivot = preset.Pivot;
            rtfNaviWindow.SetAnchor(preset.Anchor, offsetX ?? 0f, offsetY ?? preset.OffsetY);
        }
        rtfNaviWindow.Part("Text").SetText(text);
    }

    /// <summary>Puts a control on top of the dark overlay, where a tap on it calls the action once.</summary>
    /// <param name="isClone">If true, a copy is used, and the control itself stays where it is.</param>
    public Node SetNaviTarget(Node Target, Action? ClickAction = null, AnchorPresets? allign = null, bool isClone = true, bool AutoDestroyChildren = true)
    {
        if (AutoDestroyChildren)
            DestroyCreateItem();
        Place place = Target.WorldPlace;
        Node lifted = isClone ? Target.Clone(goCreateField)! : Target;
        if (!isClone)
            lifted.SetParent(goCreateField, keepWorldPlace: true);
        if (allign is { } anchor)
            lifted.SetAnchor(anchor);
        lifted.WorldPlace = place;
        if (isClone)
            _copies.Add((lifted, Target));
        if (ClickAction is not null)
        {
            Button button = ButtonOf(lifted);
            button.Clicked += ClickAction;
            button.Clicked += () => button.Interactable = false;
        }
        return lifted;
    }

    public void DestroyCreateItem()
    {
        goCreateField.DestroyChildren();
        _copies.Clear();
    }

    /// <summary>Puts the header's back button on top; it still leads back.</summary>
    public void SetNaviTarget_HeaderReturnBtn(Action? action = null)
    {
        HeaderManager header = AppScene.HeaderMng!;
        Node back = SetNaviTarget(header.Scene_header_btn_back.Node, action, AnchorPresets.TopLeft);
        SetNaviArrow(back, ArrowDirection.Top, 60f, 150f);
        back.Get<Image>()?.Color = Color.White;
    }

    public Node SetNaviArrow(Node target, ArrowDirection direction, float offsetX, float offsetY)
    {
        Node arrow = InstanceArrow.Create(target);
        arrow.Active = true;
        (arrow.AnchoredPosition, arrow.Rotation) = direction switch
        {
            ArrowDirection.Top => (new Vector2(0f, -offsetY), 0f),
            ArrowDirection.Buttom => (new Vector2(0f, offsetY), 180f),
            ArrowDirection.Left => (new Vector2(offsetX, 0f), 90f),
            ArrowDirection.Right => (new Vector2(-offsetX, 0f), -90f),
            _ => (Vector2.Zero, 0f),
        };
        return arrow;
    }

    public Node SetNaviArrow(Node target, ArrowDirection direction) => SetNaviArrow(target, direction, target.Size.X, target.Size.Y);

    public Node SetNaviArrow_PopupButton(Node target) => SetNaviArrow(target, ArrowDirection.Top, 0f, PopupButtonDistance);

    /// <summary>The originals move when the window changes its shape.</summary>
    protected override void OnLateUpdate(float delta)
    {
        foreach ((Node copy, Node original) in _copies)
        {
            if (copy.Exists() && original.Exists() && copy.WorldPosition != original.WorldPosition)
                copy.WorldPosition = original.WorldPosition;
        }
    }

    /// <summary>The node's own button, or that of a child, or else a new one.</summary>
    private static Button ButtonOf(Node node)
    {
        if ((node.Get<Button>() ?? node.Children.Select(child => child.Get<Button>()).FirstOrDefault(button => button is not null)) is { } button)
            return button;
        if (node.Get<Graphic>() is { } graphic)
            graphic.CatchesTaps = true;
        else
            node.Add<TapArea>();
        return node.Add<UIButton>();
    }

    private void FullScreenTapped()
    {
        SetFullScreenTapEvent(null);
        PlaySound("button");
        if (MainEventSystem.Instance is not { } gate)
            return;
        gate.TapControl_PlayingAnimation = true;
        Tween.Call(gate.Node, TapRest, () => gate.TapControl_PlayingAnimation = false).Unscaled();     // called even if this lesson has ended by then
    }
}
