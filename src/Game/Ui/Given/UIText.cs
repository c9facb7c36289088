// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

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
