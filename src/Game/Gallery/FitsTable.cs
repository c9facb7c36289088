using System.Numerics;

namespace Game.Gallery;

/// <summary>Centres content that was made for the widest screen. High screens have another layout and do not need it.</summary>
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
