// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class ToggleGroupC
{
    [FromContent]
    public void DeselectAll()
    {
        currToggle = null;
        foreach (ToggleC toggle in _toggles)
        {
            if (toggle.Exists())
                toggle.SetIsOn(false);
        }
    }
}
