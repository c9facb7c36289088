// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
