namespace Game.Ui;

/// <summary>Closes the screen to a circle and opens it again.</summary>
public sealed class CircleWipeController : Component
{
    public CircleWipe? Wipe;
}
