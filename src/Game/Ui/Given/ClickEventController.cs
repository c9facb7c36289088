// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Gives its node one thing that a click does. A new one takes the place of the old.</summary>
public sealed class ClickEventController : Component, IPointerClick
{
    private Action<Pointer>? _clickEvent;

    public void AddClickEvent(Action<Pointer> clickEvent) => _clickEvent = clickEvent;

    public void OnPointerClick(Pointer pointer) => _clickEvent?.Invoke(pointer);
}
