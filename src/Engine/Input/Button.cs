namespace Engine;

/// <summary>
/// Something to press. It works on the taps that its node's picture, or one below it, catches. The game's own button builds on it and can put
/// something between a press and what follows from it. How it looks is not its business.
/// </summary>
public class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerLeave
{
    public event Action? Clicked;

    /// <summary>Its own switch; groups around it can forbid it all the same.</summary>
    public virtual bool Interactable { get; set; } = true;

    public bool IsInteractable => Interactable && IsLive && Group.AllowsInput(Node);

    public virtual void OnPointerDown(Pointer pointer)
    {
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
    }

    public virtual void OnPointerLeave(Pointer pointer)
    {
    }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable)
            Click();
    }

    /// <summary>Calls the listeners, whether the button can be pressed or not.</summary>
    [FromContent]
    public void Click() => Clicked?.Invoke();

    public void RemoveAllListeners() => Clicked = null;
}
