namespace Game.App;

/// <summary>The cameras of the scene that is open.</summary>
public sealed class CameraMng : Component
{
    private Camera? _CameraMain;
    private Camera? _CameraUI;

    public Camera? CameraMain => SceneCamera.Keep(ref _CameraMain, SceneCamera.Main);

    public Camera? CameraUI => SceneCamera.Keep(ref _CameraUI, SceneCamera.UI);
}
