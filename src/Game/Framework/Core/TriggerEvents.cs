namespace Game.Framework;

/// <summary>Raises events when its node enters an area, and in each frame that it stays there.</summary>
public sealed class TriggerEvents : TriggerListener
{
    public event Action<TriggerArea>? TriggerEnter;

    public event Action<TriggerArea>? TriggerStay;

    protected override void OnEntered(TriggerArea area) => TriggerEnter?.Invoke(area);

    protected override void OnStayed(TriggerArea area) => TriggerStay?.Invoke(area);
}
