namespace Game.Ui;

/// <summary>Turns its node very slowly, without an end.</summary>
public sealed class LocalRotate360 : Component
{
    private const float SecondsOfATurn = 50f;

    protected override void OnStart() => Node.TurnTo(Node.Rotation + 360f, SecondsOfATurn, Ease.Linear).Loops(Tween.Forever);
}
