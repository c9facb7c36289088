namespace Game.Framework;

/// <summary>An area in the shape of its node's rectangle, which <see cref="TriggerListener"/>s can enter and leave.</summary>
public sealed class TriggerArea : Component
{
    private static readonly PerWorld<List<TriggerArea>> Here = new(() => []);

    internal static List<TriggerArea> All => Here.Value;

    internal Rect Bounds => Node.Rect.Transform(Node.ToWorld);

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);
}

/// <summary>Is notified when its own rectangle starts or stops overlapping an area.</summary>
public abstract class TriggerListener : Component
{
    private readonly List<TriggerArea> _entered = [];

    protected virtual void OnEntered(TriggerArea area)
    {
    }

    /// <summary>Called in each further frame.</summary>
    protected virtual void OnStayed(TriggerArea area)
    {
    }

    protected virtual void OnLeft(TriggerArea area)
    {
    }

    protected override void OnDisabled() => _entered.Clear();

    protected override void OnLateUpdate(float delta)
    {
        Rect own = Node.Rect.Transform(Node.ToWorld);
        for (int i = _entered.Count - 1; i >= 0; i--)
        {
            TriggerArea area = _entered[i];
            if (area.IsLive && own.Overlaps(area.Bounds))
            {
                OnStayed(area);
                continue;
            }
            _entered.RemoveAt(i);
            OnLeft(area);
        }
        for (int i = 0; i < TriggerArea.All.Count; i++)
        {
            TriggerArea area = TriggerArea.All[i];
            if (_entered.Contains(area) || !own.Overlaps(area.Bounds))
                continue;
            _entered.Add(area);
            OnEntered(area);
        }
    }
}
