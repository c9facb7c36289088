namespace Game.App;

/// <summary>Where every scene has its cameras.</summary>
public static class SceneCamera
{
    public const string Main = "CameraS/CameraMain";
    public const string UI = "CameraS/CameraUI";
    public const string UIFront = "CameraS/CameraUIFront";

    /// <summary>Keeps a camera until it no longer exists, and then finds that of the next scene.</summary>
    public static Camera? Keep(ref Camera? kept, string path) => kept = kept.Exists() ? kept : Tree.Find(path)?.Get<Camera>();
}
