// These members work, but the game itself does not call them.

namespace Game.Ui;

public partial class UIText
{
    public void Set_TextAlignment(string position = "MiddleCenter") => Align = position switch
    {
        "MiddleLeft" => TextAlign.Left,
        "UpperCenter" => TextAlign.Top,
        _ => TextAlign.Center,
    };
}
