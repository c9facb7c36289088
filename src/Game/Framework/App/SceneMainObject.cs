namespace Game.Framework;

/// <summary>A scene's cameras, canvases and panels, in one place for everybody who hangs something on them.</summary>
public sealed class SceneMainObject : Component
{
    // Set by the scene file
    public Node CanvasBg = null!;
    public Node CanvasMain = null!;
    public Node CanvasUI = null!;
    public Node Panel_MainBack = null!;
    public Node Panel_Main = null!;
    public Node Panel_Parent = null!;
    public Node Panel_MainFront = null!;
    public Node Panel_UI = null!;
    public Node Panel_UIFront = null!;
    public Node Panel_UIEffect = null!;

    private Camera? _CameraMain;
    private Camera? _CameraUI;
    private Camera? _CameraUIFront;

    public Camera? CameraMain => SceneCamera.Keep(ref _CameraMain, SceneCamera.Main);

    public Camera? CameraUI => SceneCamera.Keep(ref _CameraUI, SceneCamera.UI);

    public Camera? CameraUIFront => SceneCamera.Keep(ref _CameraUIFront, SceneCamera.UIFront);
}
