namespace Game.Ui;

/// <summary>Pulses beside something that the player should press.</summary>
public sealed class DOTw_Arrow : Component
{
    /// <summary>False: hidden until it is needed.</summary>
    public bool StartObjectActive = true;

    protected override void OnStart()
    {
        Node.ScaleTo(0.8f, 0.7f).Loops(Tween.Forever, LoopKind.BackAndForth);
        Node.Active = StartObjectActive;
    }
}
