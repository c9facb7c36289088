// These members work, but the game itself does not call them.

namespace Game.Story;

/// <summary>The animation with which a stage begins.</summary>
public class GA_Start_Manager : StagePresentation
{
    private Action? _then;

    /// <summary>Plays the animation of a stage. If it has none, the stage begins at once.</summary>
    public void PlayAnimation(string _StageName, Action action) => Begin($"start_{_StageName}", action);

    [FromContent]
    public void btn_Action_Click() => Close(() => _then?.Invoke());

    protected void Begin(string clip, Action action)
    {
        _then = action;
        if (!Play(clip))
            action();
    }
}
