// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

public sealed partial class SwitchOnOff
{
    [FromContent]
    public void On() => SetOnOff(true);

    [FromContent]
    public void Off() => SetOnOff(false);

    [FromContent]
    public void SetOposite() => SetOnOff(!isOn);
}
