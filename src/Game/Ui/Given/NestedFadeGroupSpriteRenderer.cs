// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class NestedFadeGroupSpriteRenderer
{
    /// <summary>Without any alpha.</summary>
    public Color BaseColor { get => Picture.Color.WithAlpha(1f); set => Picture.Color = value.WithAlpha(AlphaSelf); }
}
