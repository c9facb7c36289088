using Game.Framework;

namespace Game.Story;

/// <summary>The dialogue box.</summary>
public sealed class TalkUIController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>The line is fully shown and the player wants the next one, or a text mode does.</summary>
    public Action? NextTextPlease;

    public Action? PreTextPlease;

    public Action? SkipPlease;

    /// <summary>The line has been typed to its end.</summary>
    public bool bStartTalk { get; set; }

    public void ShowText(GameCSVData row)
    {
    }

    /// <summary>Shows the whole line at once.</summary>
    public void setLastText()
    {
    }

    /// <summary>Runs on by itself, as the text mode of the scene says.</summary>
    public void chkAutoTalk()
    {
    }

    public void stopAutoTalk()
    {
    }

    public void ChangeSpeedText(float speed)
    {
    }

    public void ButtonTextLog_Click(bool fromInfoMenu, bool playSound)
    {
    }

    public void ResetText()
    {
    }

    public void setTalkUiWithFade(bool isShown)
    {
    }
}
