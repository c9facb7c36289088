// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

/// <summary>Tells which picture its node shows.</summary>
public sealed class UIAtlas : Component
{
    public Sprite? GetSprite => Get<Image>()!.Sprite;

    public string GetSpriteName => GetSprite is { } sprite ? AtlasData.NameOf(sprite) : "";
}
