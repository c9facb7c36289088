// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class UI_SpriteGroup
{
    /// <summary>From 0 to 255.</summary>
    public byte Color32Alpha { set => Color32RGBA = _color.WithAlpha(value / 255f); }

    /// <summary>Replaces the colours of all pictures by this one.</summary>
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
