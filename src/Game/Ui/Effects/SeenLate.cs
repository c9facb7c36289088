namespace Game.Ui;

/// <summary>Shows its group only after a moment, so that things that are over quickly do not flicker.</summary>
public sealed class SeenLate : Component
{
    public float After = 0.4f;
    public float FadeSeconds = 0.3f;

    private Tween? _fade;

    protected override void OnEnabled()
    {
        Group group = Node.GetOrAdd<Group>();
        group.Alpha = 0f;
        _fade = group.FadeTo(1f, FadeSeconds).Delay(After);
    }

    protected override void OnDisabled() => _fade?.Kill();
}
