namespace Game.Framework;

/// <summary>Reports which area a node has entered, and each frame that it stays there.</summary>
public sealed class TriggerEvents : TriggerListener
{
    public event Action<TriggerArea>? TriggerEnter;

    public event Action<TriggerArea>? TriggerStay;

    protected override void OnEntered(TriggerArea area) => TriggerEnter?.Invoke(area);

    protected override void OnStayed(TriggerArea area) => TriggerStay?.Invoke(area);
}
