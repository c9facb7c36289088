using Game.Framework;

namespace Game.Story;

/// <summary>The moment in which the right piece of evidence must be shown in time.</summary>
public sealed class TeijiBattleViewController : ExtendedBehaviour<SM_StoryGame>
{
    public Action<string>? OnTeizi;
    public Action? OnTimeOut;

    public void SetupItemMenu(string question)
    {
    }

    public void StartTimeCounter()
    {
    }

    public void StopTimeCounter()
    {
    }

    [FromContent]
    public void btn_Selection_click(string itemId)
    {
    }

    public void chkTrueItem(string itemId)
    {
    }
}
