namespace Engine;

/// <summary>Changes one value from what it is when the tween starts to an end value.</summary>
public sealed class ValueTween<T>(Node? owner, Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> between) : Tween(owner)
{
    private Ease _ease = Engine.Ease.OutQuad;
    private Curve? _curve;
    private T _from = default!;
    private bool _hasFrom;

    public override float Duration { get; } = MathF.Max(0f, seconds);

    public ValueTween<T> Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Uses a curve from content instead of an ease.</summary>
    public ValueTween<T> Ease(Curve curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Sets the start value, which is also applied at once.</summary>
    public ValueTween<T> From(T value)
    {
        _from = value;
        _hasFrom = true;
        set(value);
        return this;
    }

    protected override void OnBegin()
    {
        if (!_hasFrom)
            _from = get();
    }

    protected override void Move(double from, double to, bool calls)
    {
        float share = Duration > 0f ? (float)(to / Duration) : IsDone ? 1f : 0f;
        set(between(_from, end, _curve?.At(share) ?? _ease.At(share)));
    }
}
