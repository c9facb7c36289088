using System.Collections;

namespace Game.Story;

/// <summary>Runs the actions that maps have postponed until a close-up is closed. Only shows, hides, talks, sounds and movements can be postponed.</summary>
internal sealed class AfterZoomRun(SM_StoryGame scene) : ActionRun(scene)
{
    public IEnumerator Steps() => Steps(Scene.BackgroundController.ListActionAfterCloseZoom);

    protected override void Do(TmxActionData action) => base.Do(action.Type switch
    {
        TmxActionType.showbg or TmxActionType.showbg_sugu => action with { Type = TmxActionType.show },
        TmxActionType.hidebg or TmxActionType.hidebg_sugu => action with { Type = TmxActionType.hide },
        _ => action,
    });

    protected override void Cover(bool isOn) => Scene.SetActiveOverlayBackground(isOn);

    protected override Node? Thing(TmxActionData action)
    {
        string path = action.SearchPath ?? "";
        if (path == "")
            return null;
        GameBackgroundController places = Scene.BackgroundController;
        return path.StartsWith("zmbg_", StringComparison.Ordinal) ? places.FindInZoom(path) : places.FindInBackground(path);
    }

    /// <summary>The run goes on with the next action.</summary>
    protected override void Miss()
    {
    }
}
