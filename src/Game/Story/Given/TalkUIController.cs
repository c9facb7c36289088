// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Story;

public sealed partial class TalkUIController
{
    /// <summary>Shows all of the line at once, and tells nobody.</summary>
    public void setLastText() => TypeTextComponentUtility.setLastText(TextSerif);
}
