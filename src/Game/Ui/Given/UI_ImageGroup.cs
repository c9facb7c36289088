// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class UI_ImageGroup
{
    /// <summary>From 0 to 255, in greys.</summary>
    public byte Color32Brightness { set => Color32RGBA = new Color(value / 255f, value / 255f, value / 255f, Color32RGBA.A); }

    public byte Color32Alpha { set => Color32RGBA = Color32RGBA.WithAlpha(value / 255f); }
}
