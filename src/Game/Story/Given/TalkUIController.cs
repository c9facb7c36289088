// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public sealed partial class TalkUIController
{
    /// <summary>Shows all of the line at once, and tells nobody.</summary>
    public void setLastText() => TypeTextComponentUtility.setLastText(TextSerif);
}
