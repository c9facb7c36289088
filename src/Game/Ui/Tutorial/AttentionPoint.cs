namespace Game.Ui;

/// <summary>A ring around a control that opens and fades in, again and again, to draw attention to it.</summary>
public sealed class AttentionPoint : Component
{
    private const float WaitSeconds = 1f;
    private const float Seconds = 1f;

    protected override void OnStart()
    {
        Ring ring = Get<Ring>()!;
        ring.InnerRadius = 0f;
        ring.Color = Color.Clear;
        new Sequence(Node)
            .Append(Tween.To(Node, () => ring.InnerRadius, value => ring.InnerRadius = value, 0.5f, Seconds))
            .Join(ring.FadeTo(0.8f, Seconds))
            .Join(Node.ScaleTo(1.3f, Seconds))
            .Loops(Tween.Forever)
            .Delay(WaitSeconds);
    }
}
