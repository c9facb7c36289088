using System.Numerics;

namespace Game.Gallery;

/// <summary>Puts what is made for the widest screen on others. High ones have another arrangement, and need no smaller one.</summary>
public sealed class FitsTable : Component
{
    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged() => Node.Scale = new Vector2(Screen.IsTablet ? 1f : MathF.Min(1f, Screen.Size.X / Node.Size.X));
}
