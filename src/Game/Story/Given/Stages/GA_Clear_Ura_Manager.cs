// These members work, but the game itself does not call them.

namespace Game.Story;

/// <summary>The animation after a stage that is followed by the next one anyway: a tap only fades it out.</summary>
public sealed class GA_Clear_Ura_Manager : StagePresentation
{
    public int iAnimNo = 1;                             // set by the template

    [FromContent]
    public void btnAction(int button) => Close(() => SetTaps(true));

    protected override void OnStart() => Play($"clear_2_{iAnimNo}");
}
