using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>The story scene, through which all controllers of a stage reach each other.</summary>
public sealed partial class SM_StoryGame : SceneBaseManager, IBackKeyScene
{
    // Set by the scene file
    public GameEffectController EffectController = null!;
    public GameStillController StillController = null!;
    public GameSoundController SoundController = null!;
    public GameAutoSaveController SaveController = null!;
    public GameCharacterStandingController CharacterStandingController = null!;
    public GameVibrationController VibrationController = null!;
    public GameItemsController ItemsController = null!;
    public GameBackgroundController BackgroundController = null!;
    public GameTalkMenuController TalkMenuController = null!;
    public EndGameController EndGameController_ = null!;
    public SceneObjects SceneObjects = null!;
    public GameTextLogController TextLogController = null!;
    public StageClassController StageCustomizeController = null!;
    public SearchUIController SearchUIController_ = null!;
    public StoryPopupController InGamePopupController = null!;
    public Turn Turn = null!;
    public Node OverlayBackground = null!;
    public Node OverlayUI = null!;

    /// <summary>The stage has begun and is not over yet.</summary>
    public bool StartTrackingAutoSave { get; set; }

    /// <summary>The results of the stage are saved: a player who leaves now, during its last pictures, loses nothing.</summary>
    public bool IsOver { get; set; }

    /// <summary>A title card is shown, or the stage is running and no overlay takes its taps.</summary>
    public bool IsPlaying => goChapStart.Exists() || StartTrackingAutoSave && SceneObjects.goOverlay.Children.Count == 0;

    /// <summary>The scale of the story's pictures on the main canvas.</summary>
    public float fMainScale { get; set; } = 1f;

    public float fMainToUIScale { get; set; } = 1f;

    public StageLoader StageLoader => Get<StageLoader>()!;

    public GameMainController MainController => Get<GameMainController>()!;

    /// <summary>Adds an overlay that takes all taps.</summary>
    public Node ShowOverlay(string name)
    {
        Node overlay = Template.Of("OverlayView").Create(SceneObjects.goOverlay);
        overlay.Name = name;
        return overlay;
    }

    public void RemoveAllOverlay() => SceneObjects.goOverlay.DestroyChildren();

    /// <summary>An overlay takes all taps.</summary>
    public bool IsCovered => OverlayUI.Active || OverlayBackground.Active || SceneObjects.goOverlay.Children.Count > 0;

    /// <summary>How many layers are running actions that take time. Taps stay off until the last one has finished.</summary>
    internal int WaitingRuns { get; set; }

    public void SetActiveOverlayUI(bool isActive) => OverlayUI.Active = isActive || WaitingRuns > 0;

    public void SetActiveOverlayBackground(bool isActive) => OverlayBackground.Active = isActive;

    public void ResetView()
    {
        SetActiveOverlayBackground(false);
        SceneObjects.goHealthBar.Node.Active = false;
        RemoveAllOverlay();
        SceneObject.Panel_UIEffect?.DestroyChildren();
    }

    /// <summary>Closes a found item first, then a card, then a popup of the story, the side menu or a close-up.</summary>
    public bool CloseByBackKey()
    {
        if (!Taps.Enabled)
            return true;                                // something is moving, and will end by itself
        if (Tree.First<DOTw_StoryItemGet>() is { } found)
        {
            found.uibScreenTap.Click();
            return true;
        }
        if (_wholePicture.Exists())
        {
            EndWholePicture();
            return true;
        }
        if (Tree.First<StoryCard>() is { } card)
        {
            card.Node.Find("Tap/UI Button")?.Get<Button>()?.Click();
            return true;
        }
        if (InGamePopupController.CloseByBackKey())
            return true;
        if (!FlgConfigOpen)
            return BackgroundController.CloseByBackKey();
        ButtonConfig_Click("btn_Config");
        return true;
    }

    public bool LeaveByBackKey()
    {
        if (!IsOver)
            ButtonConfig_Click("btn_end");
        return true;
    }

    protected override void OnStart()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false, 0.1f);
        ConfigBackground.Enabled = false;
        rtfConfig.SetActive("btn_skip_to_end", GlobalGameSetting.isTestAssetbundle);
        rtfConfig.SetActive("btn_flag", GlobalGameSetting.isTestAssetbundle);
        Node.Add<Game_Tutorial>();
        Device.Current.AsksBeforeClosing = AskBeforeClosing;
        // After an error the scene before is StoryGame itself
        if (GlobalGameSetting.isTestAssetbundle
            || SceneLoadManager.Instance?.GetBeforeSceneName() is SceneName.MiniGame or SceneName.StorySelect or SceneName.StoryGame)
            StageLoader.Init();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Device.Current.AsksBeforeClosing = null;
    }
}
