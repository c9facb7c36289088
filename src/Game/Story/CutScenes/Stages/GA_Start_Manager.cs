namespace Game.Story;

/// <summary>The movement with which a stage begins.</summary>
public class GA_Start_Manager : StagePresentation
{
    private Action? _then;

    /// <summary>A stage without a movement of its own begins at once.</summary>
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
