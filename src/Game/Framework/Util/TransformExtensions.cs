namespace Game.Framework.Util;

public static partial class TransformExtensions
{
    /// <summary>What is at a path of names below a node, such as "Button/Text"; null when there is nothing.</summary>
    public static Node? FindChild(this Node obj, string path) => obj.Find(path);

    public static T? FindChild<T>(this Node obj, string path) where T : class => obj.Find(path)?.Get<T>();

    public static Node RemoveAllChild(this Node transform)
    {
        transform.DestroyChildren();
        return transform;
    }
}
