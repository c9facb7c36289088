using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    private GameTalkMenuData? _talkMenu;
    private TalkMenuMode _talkMenuMode;

    /// <summary>How the current block was started from the menu of topics.</summary>
    public enum TalkMenuMode
    {
        None = 0,
        MenuClick = 1,

        /// <summary>The player has shown something to the person.</summary>
        TeijiClick = 2,
    }

    public bool isMenuNoneMode => _talkMenuMode == TalkMenuMode.None;

    public bool isTeijiMode => _talkMenuMode == TalkMenuMode.TeijiClick;

    /// <summary>Whether there are hints for a stage.</summary>
    public static bool chkHintActiveStage(string stage) =>
        TextLoader.Load<AnswerData>("storyanswer", "StoryAnswer_AnswerData").Exists(answer => answer.Stage == stage);

    /// <summary>Opens the menu with the topics of a person.</summary>
    public void ShowTalkMenu(GameTalkMenuData data)
    {
        _talkMenu = data;
        foreach ((string tag, TalkMenuDictionary topic) in data)
        {
            if (_blocks.TryGetValue(tag, out List<GameCSVData>? rows))
                topic.Text = rows[0].Index_Question;
            topic.isChecked = SceneManager.SaveController.ContainsFlag(topic.TalkIndex);
        }
        SceneManager.BackgroundController.ActiveBackgroundCharacter(false);
        GameTalkMenuController menu = SceneManager.TalkMenuController;
        menu.InitTalkMenu(data);
        menu.OnTalkItemClicked = TakeTopic;
        menu.OnClose = ReturnToSearch;
        menu.OnTeiji = () =>
        {
            _talkMenuMode = TalkMenuMode.TeijiClick;
            ShowTeiziMode();
        };
    }

    /// <summary>Opens the menu in which the player chooses an answer.</summary>
    public void ShowQuestionMenu(GameCSVData row)
    {
        SceneManager.CloseMenu();
        _SearchUI.Active = false;                       // a block without a line can ask while the player is still looking around
        _QuestionMenuUI.Active = true;
        _HintBtn.Active |= chkHintActiveStage(GlobalGameSetting.Current_Stage);         // a stage can ask before the player has looked around
        GameQuestionController menu = _QuestionMenuUI.Get<GameQuestionController>()!;
        menu.InitQuestionMenu(row.DictionaryQuestion!);
        menu.OnAnswerClicked = TakeAnswer;
    }

    /// <summary>Lets the player show something to the person he is talking to.</summary>
    public void ShowTeiziMode()
    {
        GameTalkMenuData person = _talkMenu!;
        _ButtonMenu.Active = false;
        SceneManager.SearchUIController_.ShowInfoMenu(true, () =>
        {
            _ButtonMenu.Active = true;
            if (_talkMenu is { } again)
                ShowTalkMenu(again);
        }, shown => StartTalkWithTag(PresentedTalk.Choose(person, shown, SceneManager.SaveController.GetBoolFlag)));
    }

    private bool HasChoice(GameCSVData row) => row.DictionaryQuestion?.Values.Any(answer => answer.IsOffered(SceneManager.SaveController)) == true;

    // These two start the block last, because it can open a question or a menu immediately
    private void TakeTopic(TalkMenuDictionary topic)
    {
        _talkMenuMode = TalkMenuMode.MenuClick;
        SceneManager.SaveController.SetFlag(topic.TalkIndex, StoryFlag.Yes);
        StartTalkWithTag(topic.TalkIndex);
    }

    private void TakeAnswer(GameQuestionData answer)
    {
        _TalkUI.bStartTalk = false;
        SceneManager.SaveController.SetFlag(StoryFlag.Answered(answer.QuestionTag), answer.Text);
        _QuestionMenuUI.Active = false;
        StartTalkWithTag(answer.QuestionTag);
    }

    private void LeaveTalkMenu()
    {
        if (isTeijiMode)
        {
            SceneManager.SearchUIController_.DestroyInfoMenu();     // it is only hidden, and could not be opened again
            _ButtonMenu.Active = true;
        }
        _talkMenu = null;
        _talkMenuMode = TalkMenuMode.None;
    }
}
