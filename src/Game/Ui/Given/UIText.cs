// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
