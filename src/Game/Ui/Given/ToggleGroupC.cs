// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
