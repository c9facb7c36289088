// These members work, but the game itself does not call them.

namespace Game.Ui;

public partial class UIButton
{
    /// <summary>Sound and listeners, without any check: for events of the content.</summary>
    [FromContent]
    public void OnPointerEvent()
    {
        PlaySound();
        Click();
    }
}
