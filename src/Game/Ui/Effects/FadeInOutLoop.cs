namespace Game.Ui;

/// <summary>Lets a picture glow, by turning its colour to a warm one and back forever.</summary>
public sealed class FadeInOutLoop : Component
{
    private const float Seconds = 2f;
    private static readonly Color Glow = new(1f, 0xDF / 255f, 0x9B / 255f);

    protected override void OnStart() => Node.GetOrAdd<Image>().ColorTo(Glow, Seconds).Loops(Tween.Forever, LoopKind.BackAndForth);
}
