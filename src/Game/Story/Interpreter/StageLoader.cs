using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// Loads a stage into the story scene: reads its sheets, sorts their rows into blocks, passes them to <see cref="GameMainController"/>, and starts the opening.
/// </summary>
public sealed class StageLoader : ExtendedBehaviour<SM_StoryGame>
{
    private const string CommonTag = "gamecsv_common";
    private const string CommonSheet = "talk_common";
    private const float BeforeFirstRow = 0.25f;

    internal static readonly (string Tag, string Sheet)[] Sheets =
    [
        ("gamesetting", "StoryUI_UI"), ("gamesetting", "ItemExplain"), ("gamesetting", "Character"), ("gamesetting", "Map"),
        ("gamesetting", "Tutorial_UI"), ("gamesetting", "StageClearUI"), ("storyselect", "StorySelect_ShareReward"),
        ("appcommon", "AppCommon_Button"), ("appcommon", "AppCommon_UIText"), ("appcommon", "AppCommon_CharaNameList"), ("appcommon", "AppCommon_Option"),
        ("storyselect", "StorySelect_StoryTitle"), (CommonTag, CommonSheet), ("storyanswer", "StoryAnswer_AnswerData"),
    ];

    private string _stage = "";

    /// <summary>Reads both scripts of a stage: the one that all stages share, and its own. A profile in the gallery has only its own.</summary>
    public static GameStageData LoadGameCSV(string csvTag, string csvName, string startCSVTag)
    {
        Dictionary<string, CharaNameData> people = TextLoader.LoadToDictionary<CharaNameData>("appcommon", "AppCommon_CharaNameList");
        GameDataDictionary common = csvTag is "game_end_csv" or "profile" ? [] : ReadBlocks(CommonTag, CommonSheet, people);
        var stage = new GameStageData(common, ReadBlocks(csvTag, csvName, people), csvName);
        if (startCSVTag != "")
            stage.StartCSVTag = startCSVTag;
        return stage;
    }

    /// <summary>Plays the stage that was chosen before this scene opened.</summary>
    public void Init()
    {
        if (GlobalGameSetting.Current_Stage == "")
            return;
        _stage = GlobalGameSetting.Current_Stage;
        Run(_PlayStory(showLoadingView: true));
    }

    /// <summary>Plays another stage in the running scene.</summary>
    public void PlayStory(string index, bool showLoadingView)
    {
        _stage = index.StartsWith("csv", StringComparison.Ordinal) ? index[3..] : index;
        GlobalGameSetting.Current_Stage = _stage;
        Run(_PlayStory(showLoadingView));
    }

    public IEnumerator _PlayStory(bool showLoadingView)
    {
        SceneManager.EffectController.FadeUI_ToBlack(0f);
        if (showLoadingView)
            AppScene.instance?.ShowNowLoadingView(background: false);
        ClearDataInScene();
        (string tag, string sheet, string startTag) = StageBundles.Split(_stage);
        CachesText.CachesText_Clear(tag, sheet);
        yield return Waits.For(done => TextLoader.Caches([.. Sheets, (tag, sheet)], done));

        SceneManager.Set_UIText_Via_Tag("gamesetting", "StoryUI_UI");
        GlobalText.InitDictionary_DictText_Commons();
        SceneManager.StageCustomizeController.ClearCustomizeClass();
        SceneManager.StageCustomizeController.AddClass($"Stage_{sheet}");
        GameStageData stage = LoadGameCSV(tag, sheet, startTag);
        if (showLoadingView)
        {
            AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
            SceneManager.EffectController.FadeUI_OutBlack(0f);
        }
        GameMainController story = SceneManager.MainController;
        if (!story.InitStage(stage))
            yield break;
        SceneManager.CreateGameStartAnimation(sheet, () => story.Prepare_StartGame(SceneManager.SaveController.GetFlag(StoryFlag.Background)),
            () => Wait(BeforeFirstRow, stage.Start_Mode == "SearchMode" ? story.StartGameSearchingMode : story.StartGame));
    }

    /// <summary>Removes everything that belongs to the previous stage.</summary>
    public void ClearDataInScene()
    {
        SM_StoryGame scene = SceneManager;
        scene.SaveController.ClearAll();
        scene.SaveController.ListAutoRefresh.Clear();
        scene.BackgroundController.ClearData();
        scene.MainController.ResetView();
        scene.BackgroundController.ResetSetting();
        scene.ResetView();
        scene.StillController.ResetView();
        scene.TalkMenuController.ResetView();
        scene.ItemsController.ClearData();
        scene.EffectController.resetEffectAll();
        CamEfMng.instance?.ResetAll();
        if (AudioManager.AudioManagerInstance is not { } sound)
            return;
        sound.PlayBGMName = sound.PlayBGMNameEffectAfter = "";
        sound._StopAll();
    }

    private static GameDataDictionary ReadBlocks(string tag, string sheet, Dictionary<string, CharaNameData> people) =>
        GameDataDictionary.ProcessGameData(TextLoader.Load<GameCSVData>(tag, sheet, skipHeader: true).Skip(1), people);
}
