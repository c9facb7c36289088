using System.Numerics;

namespace Game.Gallery;

/// <summary>Scales down content that was made for the widest screen, and centres it. High screens have another layout and need no scaling.</summary>
public sealed class FitsTable : Component
{
    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float scale = Screen.IsTablet ? 1f : MathF.Min(1f, Screen.Size.X / Node.Size.X);
        Node.Scale = new Vector2(scale);
        Node.AnchoredPosition = new Vector2(0f, (scale - 1f) * Node.Size.Y / 2f);
    }
}
