using Game.App;

namespace Game.Debug;

/// <summary>The developers' menu on the title screen, hidden from players.</summary>
public sealed partial class TitleDebugMenu : ExtendedBehaviour
{
    private const string SkipButton = "TutorialSkipButton";

    /// <summary>Long enough for the title to appear first.</summary>
    private const float AfterSeconds = 1f;

    protected override void OnStart()
    {
        Node.Part(SkipButton).Active = false;
        Wait(AfterSeconds, () => Run(DevelopmentChecker.IE_DevelopmentModeCheck(isShown => Node.Part(SkipButton).Active = isShown)));
    }
}
