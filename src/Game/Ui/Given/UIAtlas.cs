// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Gives access to the picture that its node shows, and to its name.</summary>
public sealed class UIAtlas : Component
{
    public Sprite? GetSprite => Get<Image>()!.Sprite;

    public string GetSpriteName => GetSprite is { } sprite ? AtlasData.NameOf(sprite) : "";
}
