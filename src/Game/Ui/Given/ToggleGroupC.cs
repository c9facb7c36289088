// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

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
