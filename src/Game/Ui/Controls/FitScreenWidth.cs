namespace Game.Ui;

/// <summary>Becomes smaller where the screen is too narrow for it.</summary>
public sealed class FitScreenWidth : Component
{
    /// <summary>What stays free at either side.</summary>
    public float Margin = 40f;

    protected override void OnCreated() => Node.Scale *= MathF.Min(1f, (Screen.Size.X - 2 * Margin) / Node.Size.X);
}
