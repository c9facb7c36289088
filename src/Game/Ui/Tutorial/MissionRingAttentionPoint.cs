namespace Game.Ui;

/// <summary>A disc that grows and fades, again and again.</summary>
public sealed class MissionRingAttentionPoint : Component
{
    private const float WaitSeconds = 1f;

    /// <summary>Seconds.</summary>
    public float _Duration = 0.7f;
    public float _Scale = 1.8f;

    protected override void OnStart()
    {
        Ring ring = Get<Ring>()!;
        ring.InnerRadius = 0f;
        ring.Color = Color.White;
        new Sequence(Node)
            .Append(ring.FadeTo(0f, _Duration))
            .Join(Node.ScaleTo(_Scale, _Duration))
            .Loops(Tween.Forever)
            .Delay(WaitSeconds);
    }
}
