using Game.Framework;

namespace Game.Story;

/// <summary>The end of a stage.</summary>
public sealed class EndGameController : ExtendedBehaviour<SM_StoryGame>
{
    public void ProcessEndGame(string stageIndex, GameCSVData lastRowData)
    {
    }

    public void ProcessGotoBadEnd(string nextStage)
    {
    }

    public void ProcessBackToMiniGame()
    {
    }
}
