// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

public sealed partial class NestedFadeGroupSpriteRenderer
{
    /// <summary>Without any alpha.</summary>
    public Color BaseColor { get => Picture.Color.WithAlpha(1f); set => Picture.Color = value.WithAlpha(AlphaSelf); }
}
