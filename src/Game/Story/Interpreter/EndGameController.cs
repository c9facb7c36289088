using Game.Framework;

namespace Game.Story;

/// <summary>The end of a stage.</summary>
public sealed class EndGameController : ExtendedBehaviour<SM_StoryGame>
{
}
