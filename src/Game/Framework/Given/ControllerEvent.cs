// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>Raises events when its node enters or leaves an area.</summary>
public sealed class ControllerEvent : TriggerListener
{
    public event Action? Event_Enter2D;

    public event Action? Event_Exit2D;

    protected override void OnEntered(TriggerArea area) => Event_Enter2D?.Invoke();

    protected override void OnLeft(TriggerArea area) => Event_Exit2D?.Invoke();
}
