namespace Game.Ui;

/// <summary>Pulses beside what the player should press.</summary>
public sealed class DOTw_Arrow : Component
{
    /// <summary>False hides it until somebody needs it.</summary>
    public bool StartObjectActive = true;

    protected override void OnStart()
    {
        Node.ScaleTo(0.8f, 0.7f).Loops(Tween.Forever, LoopKind.BackAndForth);
        Node.Active = StartObjectActive;
    }
}
