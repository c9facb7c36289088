namespace Engine;

/// <summary>
/// Something to press. It reacts to the taps that its node's graphic, or one below it, catches. The game's own button derives from it and can insert something
/// between a press and its effect. It has no looks of its own.
/// </summary>
public class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerLeave
{
    public event Action? Clicked;

    /// <summary>Its own switch; groups around it can still disable it.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>It gets the second click of a double click even if the first one has opened it.</summary>
    public bool TakesSecondClick { get; set; }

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

    /// <summary>Replaces all listeners by this one.</summary>
    public void SetListener(Action call) => Clicked = call;
}
