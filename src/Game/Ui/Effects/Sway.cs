namespace Game.Ui;

/// <summary>Swings its node a little, in an uneven rhythm.</summary>
public sealed class Sway : Component
{
    public float Degrees = 5f;
    public float Seconds = 2.4f;

    /// <summary>Extra degrees at the start, which fade away.</summary>
    public float FirstDegrees;

    private float _phase;
    private float _time;

    protected override void OnStart() => _phase = World.Current.Chance.NextSingle() * MathF.Tau;

    protected override void OnUpdate(float delta)
    {
        _time += delta;
        float angle = _phase + _time / Seconds * MathF.Tau;
        Node.Rotation = (Degrees + FirstDegrees * MathF.Exp(-_time)) * (0.7f * MathF.Sin(angle) + 0.3f * MathF.Sin(angle * 0.618f));
    }
}
