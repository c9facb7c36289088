// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

/// <summary>On a picture in the world.</summary>
public sealed class UIAtlasSprite : AtlasView
{
    public WorldSprite GetImage => Get<WorldSprite>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }
}
