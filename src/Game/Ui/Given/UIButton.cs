// These members work, but the game itself does not call them.

namespace Game.Ui;

public partial class UIButton
{
    /// <summary>Plays the sound and calls all listeners, without any checks; for events that are defined in content.</summary>
    [FromContent]
    public void OnPointerEvent()
    {
        PlaySound();
        Click();
    }
}
