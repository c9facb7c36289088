// These members work, but the game itself does not call them.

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
