namespace Engine;

/// <summary>
/// Something to press: it changes its picture while it is held and tells when it was clicked. It works on the taps that its node's picture,
/// or one below it, catches. The game's own button builds on it, and can put something between a press and what follows from it.
/// </summary>
public class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerLeave
{
    private bool _interactable = true;
    private Sprite? _normal;

    /// <summary>Shown while it is held; without one the picture stays.</summary>
    public Sprite? PressedSprite { get; set; }

    /// <summary>Shown while it cannot be pressed.</summary>
    public Sprite? GreySprite { get; set; }

    /// <summary>Told when it was clicked.</summary>
    public event Action? Clicked;

    /// <summary>Its own switch; groups around it can forbid it all the same.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            if (IsLive)
                Show(isPressed: false);
        }
    }

    public bool IsInteractable => _interactable && IsLive && Group.LetsUse(Node);

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (IsInteractable)
            Show(isPressed: true);
    }

    public virtual void OnPointerUp(Pointer pointer) => Show(isPressed: false);

    public virtual void OnPointerLeave(Pointer pointer) => Show(isPressed: false);

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (pointer.Id == 0 && IsInteractable)
            Click();
    }

    /// <summary>Calls the listeners, as after a tap.</summary>
    [FromContent]
    public void Click() => Clicked?.Invoke();

    public void RemoveAllListeners() => Clicked = null;

    protected override void OnEnabled() => Show(isPressed: false);

    private void Show(bool isPressed)
    {
        if (Get<Image>() is not { } image)
            return;
        _normal ??= image.Sprite;
        Sprite? sprite = !_interactable ? GreySprite : isPressed ? PressedSprite : null;
        if (PressedSprite is not null || GreySprite is not null)
            image.Sprite = sprite ?? _normal;
    }
}
