using System.Numerics;

namespace Game.Ui;

/// <summary>Fills the screen. Where the screen is too narrow for the content, all of it is scaled down, so more fits in its height.</summary>
public sealed class FillScreen : Component
{
    public float LeastWidth = Screen.FullWidth;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float scale = MathF.Min(1f, Screen.Size.X / LeastWidth);
        Node.Scale = new Vector2(scale);
        Node.Size = Screen.Size / scale;
    }
}
