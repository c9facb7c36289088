namespace Game.Ui;

/// <summary>A picture that breathes until the player taps on.</summary>
public sealed class DOTw_TapScreen : Component
{
    private Tween? seq;

    protected override void OnEnabled()
    {
        Image image = Get<Image>()!;
        image.Color = Color.White.WithAlpha(127f / 255f);
        seq = image.ColorTo(Color.White, 1f).Loops(Tween.Forever, LoopKind.BackAndForth);
    }

    protected override void OnDisabled() => seq?.Kill();
}
