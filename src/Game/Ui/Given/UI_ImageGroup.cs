// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class UI_ImageGroup
{
    /// <summary>A grey, from 0 to 255.</summary>
    public byte Color32Brightness { set => Color32RGBA = new Color(value / 255f, value / 255f, value / 255f, Color32RGBA.A); }

    public byte Color32Alpha { set => Color32RGBA = Color32RGBA.WithAlpha(value / 255f); }
}
