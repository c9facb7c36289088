namespace Game.Ui;

/// <summary>Rotates its node or stretches its height along curves, which start again after their last point.</summary>
public sealed class CurveLoop : Component
{
    // Set by the template
    public Curve? Turn;
    public Curve? Height;

    private float _time;

    protected override void OnUpdate(float delta)
    {
        _time += delta;
        if (Turn is not null)
            Node.Rotation = Turn.At(_time % Turn.Seconds);
        if (Height is not null)
            Node.Scale = Node.Scale with { Y = Height.At(_time % Height.Seconds) };
    }
}
