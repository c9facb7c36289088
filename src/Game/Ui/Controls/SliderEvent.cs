namespace Game.Ui;

/// <summary>Reports a slider's value in every frame, even if it has not changed.</summary>
public sealed class SliderEvent : Component
{
    /// <summary>Null: the slider on its own node.</summary>
    public Slider? _slider;
    public bool UpdateEventRun = true;

    public event Action<float>? _CallEvent;

    [FromContent]
    public void EventRun() => _CallEvent?.Invoke(_slider!.Value);

    protected override void OnCreated() => _slider ??= Get<Slider>();

    protected override void OnUpdate(float delta)
    {
        if (UpdateEventRun)
            EventRun();
    }
}
