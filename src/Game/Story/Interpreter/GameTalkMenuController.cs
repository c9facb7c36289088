using Game.Framework;

namespace Game.Story;

/// <summary>The menu of topics.</summary>
public sealed class GameTalkMenuController : ExtendedBehaviour<SM_StoryGame>
{
    public void ResetView()
    {
    }
}
