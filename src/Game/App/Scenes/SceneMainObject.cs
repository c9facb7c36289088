namespace Game.App;

/// <summary>
/// A scene's cameras, canvases and panels, for code that adds something to them. Those that the scene file does not set are found at the paths that all scenes
/// share.
/// </summary>
public sealed partial class SceneMainObject : Component
{
    public Node? CanvasBg;
    public Node? CanvasMain;
    public Node? CanvasUI;
    public Node? Panel_MainBack;
    public Node? Panel_Main;
    public Node? Panel_Parent;
    public Node? Panel_MainFront;
    public Node? Panel_UI;
    public Node? Panel_UIFront;
    public Node? Panel_UIEffect;

    protected override void OnCreated()
    {
        CanvasBg ??= Tree.Find("CanvasBg");
        CanvasMain ??= Tree.Find("CanvasMain");
        CanvasUI ??= Tree.Find("CanvasUI");
        Panel_MainBack ??= CanvasMain?.Find("Panel_MainBack");
        Panel_Main ??= CanvasMain?.Find("Panel_Main");
        Panel_Parent ??= CanvasMain?.Find("Panel_Parent");
        Panel_MainFront ??= CanvasMain?.Find("Panel_MainFront");
        Panel_UI ??= CanvasUI?.Find("Panel_UI");
        Panel_UIFront ??= CanvasUI?.Find("Panel_UIFront");
        Panel_UIEffect ??= CanvasUI?.Find("Panel_UIEffect");
    }
}
