// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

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
