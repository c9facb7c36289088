using Game.Framework;

namespace Game.Story;

/// <summary>The story player.</summary>
public sealed partial class GameMainController : ExtendedBehaviour<SM_StoryGame>
{
    public enum EndGameType
    {
        Normal = 0,
        BadEnd = 1,
        MiniGame = 2,
    }
}
