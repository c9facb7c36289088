using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string TimedBattle = "teijibattle";
    private const float BattleBlur = 0.2f;

    /// <summary>The player has closed a question that can wait, and looks around.</summary>
    public void LeaveQuestion() => ReturnToSearch();

    /// <summary>Starts an interrogation without the screen that says so. The next block follows at once.</summary>
    private void OpenInterrogation()
    {
        bZinmonPart = true;
        RefillEmptyLamp();
        SetHealthPointOverlay();
        SceneManager.SceneObject.CanvasUI!.Find("JinmonUI")?.Active = true;
        Run(ShowHealthBar());
        SetHealthPointDiff(0m, isSmooth: false);
        ChangeUIMode(GameUIMode.ZinmonUI);
    }

    private IEnumerator BeginInterrogation(string firstBlock)
    {
        RefillEmptyLamp();
        yield return ShowHealthBar();
        SetHealthPointDiff(0m, isSmooth: true);
        GameEffectController effects = SceneManager.EffectController;
        if (GlobalGameSetting.Current_Stage != "2_12" || effects.isTutorialCheck || Get<Game_Tutorial>() is not { } tutorial)
        {
            StartTalkWithTag(firstBlock);
            yield break;
        }
        effects.isTutorialCheck = true;
        GlobalData.bJinmonQuestionTutorial = true;
        yield return Waits.UnscaledSeconds(0.6f);
        tutorial.TutorialPopup("jinmon_1*jinmon_2*jinmon_3*jinmon_4*jinmon_5", button =>
        {
            if (button == PopupCallback.ButtonClose)
                GC_PopupController.PopupClose();
        }, AfterTalkFirst);
    }

    private IEnumerator ShowHealthBar()
    {
        Node bar = HealthBar.Node;
        Tween.KillAllOf(bar);
        HealthBar.SetActive(true);
        bar.Scale = bar.Scale with { X = 0f };
        yield return bar.ScaleTo(bar.Scale with { X = 1f }, FadeSeconds);
        yield return Waits.Seconds(FadeSeconds);
    }

    private void EndInterrogation()
    {
        bZinmonPart = false;
        Node bar = HealthBar.Node;
        bar.ScaleTo(bar.Scale with { X = 0f }, FadeSeconds).OnDone(() => HealthBar.SetActive(false));
    }

    private void AskForEvidence(BlockEnd end)
    {
        switch (end.Row.Index_NextTag)
        {
            case TimedBattle:
                end.ClearsStill = end.Row.Index_Illust == "";
                StartBattle(end.Row);
                break;
            case "teiji_customize":                     // the stage's own cut-scene asks
                end.ClearsStill = end.Row.Index_Illust == "";
                _TalkUI.Node.Active = false;
                ChangeUIMode(GameUIMode.FullScreenUI);
                break;
            default:
                AskQuestion(end.Row);
                break;
        }
    }

    private void AskQuestion(GameCSVData row)
    {
        if (!bZinmonPart)
            ChangeUIMode(GameUIMode.SearchUI);
        if (_nextDamage > 0m)
            SetHealthPointOverlay();
        bool showsItems = row.Index_NextTag.StartsWith("teijiitem", StringComparison.Ordinal);
        SceneManager.SearchUIController_.ShowJinmonMenu(showsItems, row.Index_FileQuestion, shown => Run(TakeAnswer(row, shown)));
    }

    private IEnumerator TakeAnswer(GameCSVData question, string shown)
    {
        using var taps = Taps.Block();
        SceneManager.InGamePopupController.Destroy(InGamePopupType.GameInfoMenu);
        string answer = AnswerTo(question, shown);
        if (_blocks.TryGetValue(answer, out List<GameCSVData>? rows))
            rows[^1].Index_FileQuestion = question.Index_FileQuestion;
        StartTalkWithTag(answer);
        SceneManager.SearchUIController_.DestroyInfoMenu();
        yield return Waits.Seconds(FadeSeconds);
    }

    private string AnswerTo(GameCSVData question, string shown)
    {
        string own = $"{question.Index_NextTag}_{shown}";
        return CheckTagIsExisted(own) ? own : $"{question.Index_NextTag}_wrong";
    }

    /// <summary>The right thing has to be shown before the time is over.</summary>
    private void StartBattle(GameCSVData row)
    {
        _TalkUI.Node.Active = false;
        ChangeUIMode(GameUIMode.FullScreenUI);
        Node view = Template.Of("StoryUI/TeijiMenuBattle").Create(SceneManager.SceneObject.Panel_UIFront);
        view.Stretch();
        view.LocalPosition = new Vector2(0f, -30f);
        if (view.Get<TeijiBattleViewController>() is not { } battle)
        {
            LoseBattle(view);
            return;
        }
        SlowDown(battle);
        battle.OnTeizi = shown => TakeBattleAnswer(battle, row, shown);
        battle.OnTimeOut = () => LoseBattle(view);
        battle.SetupItemMenu(row.Index_FileQuestion);
        SceneManager.CharacterStandingController.Portray(battle.Suspect);
        battle.StartTimeCounter();
    }

    private void TakeBattleAnswer(TeijiBattleViewController battle, GameCSVData row, string shown)
    {
        AudioExtentions.Play("ui/tsukitsuke");
        battle.btn_Selection_click(shown);
        battle.chkTrueItem(shown);
        battle.StopTimeCounter();
        StartTalkWithTag(AnswerTo(row, shown));
        battle.Node.Destroy();
    }

    private void LoseBattle(Node view)
    {
        if (Array.Find(["s-timelimit", $"{TimedBattle}_wrong"], CheckTagIsExisted) is { } talk)
            ShowTalk(talk);
        else
            EndGame(EndGameType.BadEnd);
        view.Destroy();
    }

    /// <summary>Slows down the music and blurs the picture for as long as the question is open.</summary>
    private void SlowDown(TeijiBattleViewController battle)
    {
        SoundHandle? music = _music;
        music?.Pitch = 0.66f;
        CamEfMng.instance?.RedialBlurOn(CamEfMng.enumTgLay.Main, true, 0f, BattleBlur, 7f);
        battle.EndWith(() =>
        {
            music?.Pitch = 1f;
            CamEfMng.instance?.RedialBlurOff(CamEfMng.enumTgLay.Main, true, BattleBlur, 0f, 3f);
        });
    }
}
