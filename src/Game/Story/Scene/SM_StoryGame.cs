using Game.Framework;

namespace Game.Story;

/// <summary>The story scene: it holds everybody who has a part in a stage.</summary>
public sealed class SM_StoryGame : SceneBaseManager
{
    // Set by the scene file
    public GameMainController MainController = null!;
    public GameAutoSaveController SaveController = null!;
    public GameSoundController SoundController = null!;
    public GameStillController StillController = null!;
    public GameEffectController EffectController = null!;
    public GameVibrationController VibrationController = null!;
    public GameCharacterStandingController CharacterStandingController = null!;
    public GameBackgroundController BackgroundController = null!;
    public GameItemsController ItemsController = null!;
    public SearchUIController SearchUIController_ = null!;
    public StoryPopupController InGamePopupController = null!;
    public GameTalkMenuController TalkMenuController = null!;
    public EndGameController EndGameController_ = null!;
    public StageClassController StageCustomizeController = null!;
    public SceneObjects SceneObjects = null!;

    public enum enumTextTapMode
    {
        none = 0,
        auto = 1,
        fast = 2,
        skip = 3,
    }

    public bool StartTrackingAutoSave { get; set; }

    public enumTextTapMode SelectTextTapMode { get; set; }

    /// <summary>Puts something over the story that takes all taps.</summary>
    public Node ShowOverlay(string name)
    {
        var overlay = new Node(name) { Parent = SceneObjects.goOverlay };
        overlay.Stretch();
        overlay.Add<Image>(image => (image.Color, image.CatchesTaps) = (Color.Clear, true));
        return overlay;
    }

    public void RemoveAllOverlay() => SceneObjects.goOverlay.DestroyChildren();

    public void ResetView() => RemoveAllOverlay();

    /// <summary>The player goes in the middle of it.</summary>
    public void LeaveStage() => SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect);

    public void setPauseAutoMode()
    {
    }

    /// <summary>The player goes before the stage is over.</summary>
    public void LeaveStage() => SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect, 0.5f);

    [FromContent]
    public void ButtonConfig_Click(string name)
    {
    }

    public void CreateGameStartAnimation(string stage, Action? inBlack, Action? atEnd)
    {
        inBlack?.Invoke();
        atEnd?.Invoke();
    }

    public void CreateGameClearAnimation(string stage, string nextStage, Action? done) => done?.Invoke();
}
