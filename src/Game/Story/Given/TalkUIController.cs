// These members work, but the game itself does not call them.

namespace Game.Story;

public sealed partial class TalkUIController
{
    /// <summary>Shows the whole line at once, without calling anything.</summary>
    public void setLastText() => TypeTextComponentUtility.setLastText(TextSerif);
}
