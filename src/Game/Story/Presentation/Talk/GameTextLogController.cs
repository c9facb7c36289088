using Game.Framework;

namespace Game.Story;

/// <summary>All lines so far, to be read again.</summary>
public sealed class GameTextLogController : ExtendedBehaviour<SM_StoryGame>
{
    public void ButtonTextLog_Click(bool fromInfoMenu, bool playSound)
    {
    }
}
