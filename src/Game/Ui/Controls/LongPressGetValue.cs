namespace Game.Ui;

/// <summary>Tells whether its node is held; others poll it each frame. One press counts no longer than <see cref="PressTime"/>.</summary>
public sealed class LongPressGetValue : Component, IPointerDown, IPointerUp
{
    public float PressTime = 2f;

    private double _end;

    public bool isPressDown => IsLive && Clock.Time < _end;

    public void OnPointerDown(Pointer pointer) => _end = Clock.Time + PressTime;

    public void OnPointerUp(Pointer pointer) => _end = 0d;

    protected override void OnDisabled() => _end = 0d;
}
