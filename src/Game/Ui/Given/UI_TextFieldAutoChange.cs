// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
