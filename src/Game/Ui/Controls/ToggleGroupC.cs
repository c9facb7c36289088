namespace Game.Ui;

/// <summary>Toggles with a look for each state (pictures, colours or clips); at most one of them is on.</summary>
public sealed partial class ToggleGroupC : Component
{
    /// <summary>If true, a click on the toggle that is on turns it off.</summary>
    public bool allowToggleOff;

    private readonly List<ToggleC> _toggles = [];

    public ToggleC? currToggle { get; private set; }

    public void AddToggle(ToggleC toggle)
    {
        if (!_toggles.Contains(toggle))
            _toggles.Add(toggle);
    }

    public void SetSelected(ToggleC toggle)
    {
        currToggle = toggle;
        foreach (ToggleC other in _toggles)
        {
            if (other != toggle && other.Exists())
                other.SetIsOn(false);
        }
    }
}
