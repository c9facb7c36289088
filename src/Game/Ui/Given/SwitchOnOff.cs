// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
