// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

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
