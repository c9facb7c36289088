using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Skips a cut-scene when the player holds the mouse button on its node. A button in the corner says so at first, and fills up meanwhile.</summary>
public sealed class DoubleTapDetector : ExtendedBehaviour
{
    /// <summary>Stages whose cut-scene cannot be skipped: the whole ship at the wheel, and the choice against the clock.</summary>
    private static readonly string[] NeverSkipped = ["5_24", "8_20"];

    /// <summary>Called once, when the cut-scene is to be skipped.</summary>
    public Action? OnDoubleTap;

    private Node? _button;
    private SkipGauge? _gauge;

    protected override void OnStart()
    {
        if (SceneLoadManager.GetActiveSceneName() == SceneName.StoryGame && NeverSkipped.Contains(GlobalGameSetting.Current_Stage)
            || Tree.Find("CanvasUI/Panel_UIFront") is not { } panel)
            return;
        _button = Template.Of("StillSkipButton").Create(panel);
        _button.Stretch();
        _gauge = new SkipGauge(_button.GetOrAdd<Group>(), _button.Part<Image>("Hint/img_gauge"), Node.GetOrAdd<LongPressGetValue>());
    }

    protected override void OnUpdate(float delta)
    {
        if (_gauge?.IsFilledBy(delta) != true)
            return;
        _gauge = null;
        OnDoubleTap?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (_button.Exists())
            _button.Destroy();
    }
}
