namespace Game.Ui;

/// <summary>Scales its node down where the screen is too narrow for it.</summary>
public sealed class FitScreenWidth : Component
{
    /// <summary>The margin on either side.</summary>
    public float Margin = 40f;

    private float _scale = 1f;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float scale = MathF.Min(1f, (Screen.Size.X - 2 * Margin) / Node.Size.X);
        Node.Scale *= scale / _scale;
        _scale = scale;
    }
}
