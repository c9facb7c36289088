// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

/// <summary>Tells which picture its node shows.</summary>
public sealed class UIAtlas : Component
{
    public Sprite? GetSprite => Get<Image>()!.Sprite;

    public string GetSpriteName => GetSprite is { } sprite ? AtlasData.NameOf(sprite) : "";
}
