// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class ToggleC
{
    [FromContent]
    public void SetDisabled(bool value)
    {
        isDisabled = value;
        isOn &= !value;
        FadeTo(Resting, forceInstant: true);
    }

    [FromContent]
    public void OnDeselect() => SetIsOn(false);
}
