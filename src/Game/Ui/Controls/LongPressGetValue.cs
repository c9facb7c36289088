namespace Game.Ui;

/// <summary>Knows whether its node is being held, for other code to ask in each frame. A press counts for <see cref="PressTime"/> at most.</summary>
public sealed class LongPressGetValue : Component, IPointerDown, IPointerUp
{
    public float PressTime = 2f;

    private double _end;

    public bool isPressDown => IsLive && Clock.Time < _end;

    public void OnPointerDown(Pointer pointer) => _end = Clock.Time + PressTime;

    public void OnPointerUp(Pointer pointer) => _end = 0d;

    protected override void OnDisabled() => _end = 0d;
}
