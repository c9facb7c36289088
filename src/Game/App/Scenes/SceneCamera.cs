namespace Game.App;

/// <summary>The paths of the cameras, which are the same in every scene.</summary>
public static class SceneCamera
{
    public const string Main = "CameraS/CameraMain";
    public const string UI = "CameraS/CameraUI";
    public const string UIFront = "CameraS/CameraUIFront";

    /// <summary>Returns the same camera as long as it exists, and then that of the next scene.</summary>
    public static Camera? Keep(ref Camera? kept, string path) => kept = kept.Exists() ? kept : Tree.Find(path)?.Get<Camera>();
}
