namespace Game.Ui;

/// <summary>A picture that pulses until the player taps to continue.</summary>
public sealed class DOTw_TapScreen : Component
{
    private Tween? _breath;

    protected override void OnEnabled()
    {
        Image image = Get<Image>()!;
        image.Color = Color.White.WithAlpha(127f / 255f);
        _breath = image.ColorTo(Color.White, 1f).Loops(Tween.Forever, LoopKind.BackAndForth);
    }

    protected override void OnDisabled() => _breath?.Kill();
}
