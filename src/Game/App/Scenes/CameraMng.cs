namespace Game.App;

/// <summary>The cameras of the open scene.</summary>
public sealed class CameraMng : Component
{
    private Camera? _main;
    private Camera? _ui;

    public Camera? CameraMain => SceneCamera.Keep(ref _main, SceneCamera.Main);

    public Camera? CameraUI => SceneCamera.Keep(ref _ui, SceneCamera.UI);
}
