namespace Game.Framework;

/// <summary>Tells which area a node has come into, and in each frame in which it still is there.</summary>
public sealed class TriggerEvents : TriggerListener
{
    public event Action<TriggerArea>? TriggerEnter;

    public event Action<TriggerArea>? TriggerStay;

    protected override void OnEntered(TriggerArea area) => TriggerEnter?.Invoke(area);

    protected override void OnStayed(TriggerArea area) => TriggerStay?.Invoke(area);
}
