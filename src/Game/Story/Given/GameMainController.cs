// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    public int CurrentCSVRow => _rowIndex;

    /// <summary>A menu, a film or the end of the stage holds the story: taps do not lead on.</summary>
    public bool BlockingKeyboard => !_isSpeaking && !SceneManager.Turn.IsPlayers;

    public bool isMenuClickMode => _talkMenuMode == TalkMenuMode.MenuClick;

    /// <summary>The kind need not be the one that the text has by itself.</summary>
    public void SetNextTagOfTag(string tag, string nextTag, enumTextNextType kind)
    {
        _blocks[tag][^1].Index_NextTag = nextTag;
        SetNextTagOfTag(tag, kind);
    }

    public void Background_bg_black() => LoadBackground("bg_black", "");

    public void AfterTalk()
    {
        StartTalkWithTag("q0");
        GlobalData.bJinmonQuestionTutorial = false;
    }
}
