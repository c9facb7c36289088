// These members work, but the game itself does not call them.

using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    public int CurrentCSVRow => _rowIndex;

    /// <summary>A menu, a film or the end of the stage blocks the story: taps do not continue it.</summary>
    public bool BlockingKeyboard => !_isSpeaking && !SceneManager.Turn.IsPlayers;

    public bool isMenuClickMode => _talkMenuMode == TalkMenuMode.MenuClick;

    /// <summary>Sets the next tag of a block, with a kind that can differ from the one that the text itself has.</summary>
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
