namespace Game.Framework.Util;

public static partial class TransformExtensions
{
    /// <summary>The node at a path below this one, such as "Button/Text"; null if there is none.</summary>
    public static Node? FindChild(this Node obj, string path) => obj.Find(path);

    public static T? FindChild<T>(this Node obj, string path) where T : class => obj.Find(path)?.Get<T>();

    public static Node RemoveAllChild(this Node transform)
    {
        transform.DestroyChildren();
        return transform;
    }
}
