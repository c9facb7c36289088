namespace Game.Ui;

/// <summary>Toggles with a look for each state, of which at most one is on.</summary>
public sealed class ToggleGroupC : Component
{
    /// <summary>A click on the one that is on turns it off.</summary>
    public bool allowToggleOff;

    private readonly List<ToggleC> togglez = [];

    public ToggleC? currToggle { get; private set; }

    public void AddToggle(ToggleC toggle)
    {
        if (!togglez.Contains(toggle))
            togglez.Add(toggle);
    }

    public void SetSelected(ToggleC toggle)
    {
        currToggle = toggle;
        foreach (ToggleC other in togglez)
        {
            if (other != toggle && other.Exists())
                other.SetIsOn(false);
        }
    }

    [FromContent]
    public void DeselectAll()
    {
        currToggle = null;
        foreach (ToggleC toggle in togglez)
        {
            if (toggle.Exists())
                toggle.SetIsOn(false);
        }
    }
}
