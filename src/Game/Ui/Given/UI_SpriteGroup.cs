// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class UI_SpriteGroup
{
    /// <summary>From 0 to 255.</summary>
    public byte Color32Alpha { set => Color32RGBA = _color.WithAlpha(value / 255f); }

    /// <summary>Gives them all one colour in place of their own.</summary>
    public Color ColorChange
    {
        set
        {
            _color = value;
            foreach (WorldSprite sprite in _colors.Keys)
                sprite.Color = value;
        }
    }
}
