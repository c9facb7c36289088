// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Calls back when its node is clicked. It has one callback only: a new one replaces the old one.</summary>
public sealed class ClickEventController : Component, IPointerClick
{
    private Action<Pointer>? _clickEvent;

    public void AddClickEvent(Action<Pointer> clickEvent) => _clickEvent = clickEvent;

    public void OnPointerClick(Pointer pointer) => _clickEvent?.Invoke(pointer);
}
