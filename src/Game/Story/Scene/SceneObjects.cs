using Game.Ui;

namespace Game.Story;

/// <summary>The story scene's panels and fade layers.</summary>
public sealed class SceneObjects : Component
{
    // Set by the scene file
    public Node goPanel_Background = null!;
    public Node goPanel_Zoom = null!;
    public Node goPanel_SubCharacter = null!;
    public Node goPanel_Still = null!;
    public Node goOverlay = null!;
    public Node goPanel_Debug = null!;
    public ProgressBar goHealthBar = null!;
    public FadeMng fmAll = null!;
    public FadeMng fmFront = null!;
    public FadeMng fmUnder = null!;
}
