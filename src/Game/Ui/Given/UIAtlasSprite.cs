// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>For a picture in the world.</summary>
public sealed class UIAtlasSprite : AtlasView
{
    public WorldSprite GetImage => Get<WorldSprite>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }
}
