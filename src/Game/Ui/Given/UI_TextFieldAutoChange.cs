// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class UI_TextFieldAutoChange
{
    public float MainTextSize
    {
        set
        {
            if (MainText is not null)
                MainText.FontSize = value;
        }
    }

    public void ShowTextField(bool show)
    {
        if (MainText is not null)
            MainText.Node.Active = show;
        if (MainText_Scroll is not null)
            MainText_Scroll.Node.Active = show;
    }
}
