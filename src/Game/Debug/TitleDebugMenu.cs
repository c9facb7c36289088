using Game.App;

namespace Game.Debug;

/// <summary>The developers' corner of the title. A player never sees it.</summary>
public sealed partial class TitleDebugMenu : ExtendedBehaviour
{
    private const string SkipButton = "TutorialSkipButton";

    /// <summary>First the title comes on screen.</summary>
    private const float AfterSeconds = 1f;

    protected override void OnStart()
    {
        Node.Part(SkipButton).Active = false;
        Wait(AfterSeconds, () => Run(DevelopmentChecker.IE_DevelopmentModeCheck(isShown => Node.Part(SkipButton).Active = isShown)));
    }
}
