using Game.Framework;

namespace Game.Story;

/// <summary>The answers of a question.</summary>
public sealed class GameQuestionController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>Set by the story player when the answers are shown.</summary>
    public Action<GameQuestionData>? OnAnswerClicked;

    public void InitQuestionMenu(Dictionary<string, GameQuestionData> choices)
    {
    }

    public void ResetView()
    {
    }
}
