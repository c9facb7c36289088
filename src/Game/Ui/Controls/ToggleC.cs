namespace Game.Ui;

public enum ToggleTypeC
{
    Sprite = 1,
    Color = 2,
    Animation = 3,
}

public enum ToggleStateC
{
    None = 0,
    Normal = 1,
    Selected = 2,
    Highlighted = 3,
    Down = 4,
    Disabled = 5,
}

/// <summary>A switch whose look changes gradually from one state to the next: by two pictures, by colours, or by clips.</summary>
public sealed partial class ToggleC : Component, IPointerClick, IPointerEnter, IPointerLeave
{
    public ToggleTypeC toggleType = ToggleTypeC.Sprite;

    /// <summary>Lies on top of the toggle's own picture and shows the new state, while that still shows the old one.</summary>
    public Image? TargetGraphic;

    // What each state looks like
    public Sprite? sprNormal;
    public Sprite? sprHighlighted;
    public Sprite? sprSelected;
    public Sprite? sprDown;
    public Sprite? sprDisabled;
    public Color colorNormal = Grey(205);
    public Color colorHighlighted = Color.White;
    public Color colorSelected = Grey(235);
    public Color colorDown = Grey(172);
    public Color colorDisabled = Grey(120);
    public string animationNormal = "";
    public string animationHighlighted = "";
    public string animationSelected = "";
    public string animationDown = "";
    public string animationDisabled = "";

    /// <summary>Plays the clips. Null: the one on its own node.</summary>
    public AnimationManager? animator;

    /// <summary>Null: the nearest group above its node.</summary>
    public ToggleGroupC? toggleGroup;
    public bool useFade;
    public float fadeTime = 0.25f;
    public bool isOn;
    public bool isDisabled;

    private ToggleStateC _lastState;
    private Tween? _fade;

    /// <summary>Raised by a click that turns it on, before it changes. A click that leaves it on raises it, too.</summary>
    public event Action? onSelect;

    private bool IsInteractable => !isDisabled && Group.AllowsInput(Node);

    private ToggleStateC Resting => isDisabled ? ToggleStateC.Disabled : isOn ? ToggleStateC.Selected : ToggleStateC.Normal;

    public void OnPointerClick(Pointer pointer)
    {
        if (!IsInteractable)
            return;
        if (isOn && toggleGroup is { allowToggleOff: true })
        {
            SetIsOn(false);
            return;
        }
        onSelect?.Invoke();
        SetIsOn(true);
    }

    public void OnPointerEnter(Pointer pointer)
    {
        if (IsInteractable)
            FadeTo(ToggleStateC.Highlighted, forceInstant: false);
    }

    public void OnPointerLeave(Pointer pointer)
    {
        if (!isDisabled)
            FadeTo(Resting, forceInstant: false);
    }

    [FromContent]
    public void SetIsOn(bool value)
    {
        if (isDisabled)
            return;
        isOn = value;
        if (value)
            toggleGroup?.SetSelected(this);
        FadeTo(Resting, forceInstant: false);
    }

    /// <summary>Changes the look. If the pictures or clips for that are missing, it stays as it is.</summary>
    public void FadeTo(ToggleStateC state, bool forceInstant)
    {
        if (state == _lastState)
            return;
        Image? own = Get<Image>();
        float seconds = useFade && !forceInstant ? fadeTime : 0f;
        switch (toggleType)
        {
            case ToggleTypeC.Sprite when own is not null && TargetGraphic is not null:
                own.Sprite = SpriteOf(_lastState) ?? own.Sprite;
                TargetGraphic.Sprite = SpriteOf(state);
                Change(seconds, share => (TargetGraphic.Alpha, own.Alpha) = (share, 1f - share));
                break;
            case ToggleTypeC.Color when own is not null:
                (Color from, Color to) = (own.Color, ColorOf(state));
                Change(seconds, share => own.Color = Color.Lerp(from, to, share));
                break;
            case ToggleTypeC.Animation when animator is not null:
                animator.PlayAnimation(ClipOf(state));
                break;
            default:
                return;
        }
        _lastState = state;
    }

    protected override void OnStart()
    {
        toggleGroup ??= Node.GetAbove<ToggleGroupC>();
        toggleGroup?.AddToggle(this);
        animator ??= Get<AnimationManager>();
        if (toggleType == ToggleTypeC.Color)
            TargetGraphic?.Alpha = 0f;
        FadeTo(Resting, forceInstant: true);
    }

    private static Color Grey(int value) => new(value / 255f, value / 255f, value / 255f);

    private void Change(float seconds, Action<float> show)
    {
        _fade?.Kill();
        if (seconds > 0f)
        {
            show(0f);
            _fade = Tween.To(Node, static () => 0f, show, 1f, seconds, Ease.Linear);
        }
        else
        {
            show(1f);
        }
    }

    private Sprite? SpriteOf(ToggleStateC state) => state switch
    {
        ToggleStateC.Normal => sprNormal,
        ToggleStateC.Selected => sprSelected,
        ToggleStateC.Highlighted => sprHighlighted,
        ToggleStateC.Down => sprDown,
        ToggleStateC.Disabled => sprDisabled,
        _ => null,
    };

    private Color ColorOf(ToggleStateC state) => state switch
    {
        ToggleStateC.Selected => colorSelected,
        ToggleStateC.Highlighted => colorHighlighted,
        ToggleStateC.Down => colorDown,
        ToggleStateC.Disabled => colorDisabled,
        _ => colorNormal,
    };

    private string ClipOf(ToggleStateC state) => state switch
    {
        ToggleStateC.Selected => animationSelected,
        ToggleStateC.Highlighted => animationHighlighted,
        ToggleStateC.Down => animationDown,
        ToggleStateC.Disabled => animationDisabled,
        _ => animationNormal,
    };
}
