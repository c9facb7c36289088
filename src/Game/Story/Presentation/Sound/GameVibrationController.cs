using Game.Framework;

namespace Game.Story;

public sealed class GameVibrationController : ExtendedBehaviour<SM_StoryGame>
{
    public void PlayVibra(string tag)
    {
    }
}
