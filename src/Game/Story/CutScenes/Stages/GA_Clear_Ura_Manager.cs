namespace Game.Story;

/// <summary>The movement after a stage that leads on by itself: a press only lets it fade.</summary>
public sealed class GA_Clear_Ura_Manager : StagePresentation
{
    public int iAnimNo = 1;                             // set by the template

    [FromContent]
    public void btnAction(int button) => Close(() => SetTaps(true));

    protected override void OnStart() => Play($"clear_2_{iAnimNo}");
}
