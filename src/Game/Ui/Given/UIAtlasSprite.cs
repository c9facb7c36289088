// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

/// <summary>On a picture in the world.</summary>
public sealed class UIAtlasSprite : AtlasView
{
    public WorldSprite GetImage => Get<WorldSprite>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }
}
