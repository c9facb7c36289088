// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Raises events when its node is shown or hidden.</summary>
public sealed class ObjEnableEvent : Component
{
    public event Action<bool>? EnableEvent;

    public event Action<bool>? DisableEvent;

    protected override void OnEnabled() => EnableEvent?.Invoke(true);

    protected override void OnDisabled() => DisableEvent?.Invoke(false);
}
