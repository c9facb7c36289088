// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Returns the picture that its node shows.</summary>
public sealed class UIAtlas : Component
{
    public Sprite? GetSprite => Get<Image>()!.Sprite;

    public string GetSpriteName => GetSprite is { } sprite ? AtlasData.NameOf(sprite) : "";
}
