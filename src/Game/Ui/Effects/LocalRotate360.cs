namespace Game.Ui;

/// <summary>Rotates its node very slowly forever.</summary>
public sealed class LocalRotate360 : Component
{
    private const float SecondsOfATurn = 50f;

    protected override void OnStart() => Node.TurnTo(Node.Rotation + 360f, SecondsOfATurn, Ease.Linear).Loops(Tween.Forever);
}
