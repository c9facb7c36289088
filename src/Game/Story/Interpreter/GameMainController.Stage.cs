using System.Collections;
using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string TalkStart = nameof(GameMode.TalkMode);
    private const float BeforeFirstLine = 1f;

    /// <summary>
    /// Prepares a stage and its first row. Returns false if there is nothing to play. Then a popup tells the player, who leaves the stage by its button, and
    /// nothing else may start.
    /// </summary>
    public bool InitStage(GameStageData stage)
    {
        bool isTalk = stage.Start_Mode == TalkStart;
        List<GameCSVData>? start = stage.GameData.GetValueOrDefault(StartBlock(stage));
        if (isTalk && start is not { Count: > 0 })
        {
            ReportMissingScript(stage);
            return false;
        }
        _blocks = stage.GameData;
        _commonBlocks = stage.CommonData;
        StageIndex = stage.StageIndex;
        SceneManager.SaveController.SetFlag(StoryFlag.Stage, StageIndex);
        SceneManager.ItemsController.InitItems(stage.ListDefaultItem);
        SceneManager.ItemsController.InitCombinableItems(stage.ListCombinableItem);
        SceneManager.BackgroundController.InitBackgrounds(stage.ListMoveableBackgrounds, StageIndex);
        SceneManager.SearchUIController_.SetupButtonMaps();
        SceneManager.SearchUIController_.ShowTools(stage.HasTools);
        AddAutoTalkFlag(stage.ListAutoTalk);
        TakeHealthFrom(stage.BeforeJinmonStage);
        if (stage.GameOverStage != "")
            _gameOverStage = stage.GameOverStage;
        CurrentGameMode = isTalk ? GameMode.TalkMode : GameMode.SearchMode;
        if (!isTalk)
            return true;
        LoadTalkingCSVData(start!);
        stage.StartCSVRow = Math.Min(stage.StartCSVRow, start!.Count - 1);
        _rowIndex = stage.StartCSVRow;
        Resume(GetCurrentRowData);
        return true;
    }

    /// <summary>Lets a writer look at a place of a stage without playing it. Taps there start the talks of the stage.</summary>
    public void InitForDebug(GameStageData stage)
    {
        ChangeUIMode(GameUIMode.SearchUI);
        (StageIndex, _blocks, _commonBlocks) = (stage.StageIndex, stage.GameData, stage.CommonData);
    }

    /// <summary>Shows the first place, behind the black panel.</summary>
    public void Prepare_StartGame(string background)
    {
        bool isTalk = CurrentGameMode == GameMode.TalkMode;
        if (isTalk)
            LoadBackground(GetCurrentRowData.Index_Bg, GetCurrentRowData.Index_BgOption);
        else
            LoadBackground(background, OptionsOf(background));
        SceneManager.StillController.BlackPanel.Active = true;
        _ButtonConfig.Active = false;                   // it appears together with the first picture
        if (SceneManager.SaveController.GetFlag(StoryFlag.Zoom) is not "" and var zoom)
            SceneManager.BackgroundController.Load_ZoomBackground(zoom);
        if (isTalk)
            SceneManager.BackgroundController.ActiveBackgroundCharacter(false);
    }

    public void StartGame() => Run(_StartGame());

    /// <summary>Starts a stage in which the player first looks around.</summary>
    public void StartGameSearchingMode()
    {
        ChangeUIMode(GameUIMode.SearchUI);
        LiftBlackPanel();
        InitAutoSaveMode();
        ShowFaded(SceneManager.SceneObject.Panel_UI!);
        if (!IsStageOf("p"))
            ShowFaded(_ButtonMenu);
        ShowFaded(_ButtonConfig);
    }

    public void InitAutoSaveMode()
    {
        SceneManager.StartTrackingAutoSave = true;
        SceneManager.IsOver = false;                    // a bad ending is played in the same scene
        if (SceneManager.SaveController.GetFlag(StoryFlag.Music) is not "" and var music)
            SceneManager.SoundController.Play_BGM(music);
    }

    public void LoadBackground(string background, string option)
    {
        GameBackgroundController places = SceneManager.BackgroundController;
        if (background != "")
        {
            if (!places.ListMovableBackground.TryGetValue(background, out GameBackgroundData place))
                place = new GameBackgroundData { Index = -1, BackgroundID = background, AtStage = StageIndex };
            places.Load_Background(place);
            SceneManager.SaveController.SetFlag(StoryFlag.Background, place.BackgroundID);
        }
        if (option != "")
            places.BackgroundOption(option);
        SceneManager.StillController.BlackPanel.Active = false;
    }

    /// <summary>After 2_16, the stage 2_22 starts with its second block, because 2_16 has already shown the first one.</summary>
    private static string StartBlock(GameStageData stage) =>
        stage.StageIndex == "2_22" && PPManager.GetString(PPKey.string_FocusStoryNo) == "2_16" ? "s2" : stage.StartCSVTag;

    private static bool IsStageOf(params ReadOnlySpan<string> kinds)
    {
        foreach (string kind in kinds)
        {
            if (GlobalGameSetting.Current_Stage.StartsWith(kind, StringComparison.OrdinalIgnoreCase))
                return true;
        }
        return false;
    }

    private void ReportMissingScript(GameStageData stage)
    {
        if (stage.GameData.Count == 0)
            Log.Note($"The script of stage {stage.StageIndex} was not loaded.");
        else
            Log.Content($"Stage {stage.StageIndex}", $"There is no block \"{StartBlock(stage)}\" to start with.");
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        SceneManager.EffectController.FadeUI_OutBlack(0f);
        SceneManager.StillController.BlackPanel.Active = false;
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), GlobalText.Get_Common("Info_NoStory"), "btn_ok",
            (PopupCallback _) => SceneManager.LeaveStage(), PopupCloseMode.AutoAll);
    }

    /// <summary>If the interrogation of another stage continues in this one, it starts with the remaining health.</summary>
    private void TakeHealthFrom(string stage)
    {
        _health = FullHealth;
        if (stage == "")
            return;
        bZinmonPart = true;
        if (decimal.TryParse(PPManager.GetString(HealthKey(stage)), NumberStyles.Number, CultureInfo.InvariantCulture, out decimal left))
            _health = left;
    }

    /// <summary>Changes the row so that it shows what was visible when the player left.</summary>
    private void Resume(GameCSVData row)
    {
        GameAutoSaveController flags = SceneManager.SaveController;
        if (row.Index_displayEffect == "")
            row.Index_displayEffect = flags.GetFlag(StoryFlag.ScreenEffect);
        string background = flags.GetFlag(StoryFlag.Background);
        if (background == "")
            return;
        row.Index_Bg = background;
        if (OptionsOf(background) is not "" and var options)
            row.Index_BgOption = options;
    }

    private string OptionsOf(string background) => SceneManager.SaveController.GetFlag(StoryFlag.Options(background)).Replace(',', '@');

    private IEnumerator _StartGame()
    {
        ChangeUIMode(GameUIMode.FullScreenUI);
        if (CutSceneOf(GetCurrentRowData) is not { } cutScene || !SceneManager.StillController.InitSpine(cutScene).Exists())
        {
            LiftBlackPanel();
            yield return Waits.Seconds(BeforeFirstLine);
            ChangeUIMode(GameUIMode.TalkUI);
            ShowFaded(SceneManager.SceneObject.Panel_UI!);
            if (HasNothingToShow(GetCurrentRowData))
                EndAtOnce();
            else
                StartTalk();
            SceneManager.SaveController.SetFlag(StoryFlag.Begun, StoryFlag.Yes);
        }
        InitAutoSaveMode();
        if (IsStageOf("p", "ss", "gamecsv_archive"))
            SceneManager.SceneObject.Panel_UI!.Find("btn_menu")?.Active = false;
        else
            ShowFaded(_ButtonMenu);
        ShowFaded(_ButtonConfig);
    }

    private void LiftBlackPanel()
    {
        Node panel = SceneManager.StillController.BlackPanel;
        panel.FadeTo(0f, FadeSeconds).OnDone(() =>
        {
            panel.Active = false;
            panel.Get<Group>()!.Alpha = 1f;
        });
    }
}
