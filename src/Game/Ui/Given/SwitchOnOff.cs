// These members work, but the game itself does not call them.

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
