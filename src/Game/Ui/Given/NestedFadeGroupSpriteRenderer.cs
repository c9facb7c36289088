// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class NestedFadeGroupSpriteRenderer
{
    /// <summary>The colour without its alpha.</summary>
    public Color BaseColor { get => Picture.Color.WithAlpha(1f); set => Picture.Color = value.WithAlpha(AlphaSelf); }
}
