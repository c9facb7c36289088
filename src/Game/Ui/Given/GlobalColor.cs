// These members work, but the game itself does not call them.

namespace Game.Ui;

public static partial class GlobalColor
{
    public static readonly Color textColor_1 = Of(0xFFF7CD);
    public static readonly Color textColor_2 = Of(0x423830);
    public static readonly Color textColor_3 = Of(0xFFE181);
    public static readonly Color Char_hisane = Of(0xE2E963);
    public static readonly Color Orange = Of(0xFFA05B);
    public static readonly Color Red2 = Of(0xFF4545);

    /// <summary>The colours that texts can select by name.</summary>
    public static Dictionary<string, Color> GetTextColorList() => new()
    {
        [nameof(textColor_1)] = textColor_1,
        [nameof(textColor_2)] = textColor_2,
        [nameof(textColor_3)] = textColor_3,
        [nameof(White)] = White,
        [nameof(Black)] = Black,
        [nameof(Brown)] = Brown,
        [nameof(Beige)] = Beige,
        [nameof(Yellow)] = Yellow,
        [nameof(Cyan)] = Cyan,
    };
}
