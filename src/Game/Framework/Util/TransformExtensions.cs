namespace Game.Framework.Util;

public static class TransformExtensions
{
    /// <summary>What is at a path of names below a node, such as "Button/Text"; null when there is nothing.</summary>
    public static Node? FindChild(this Node obj, string path) => obj.Find(path);

    public static T? FindChild<T>(this Node obj, string path) where T : class => obj.Find(path)?.Get<T>();

    /// <inheritdoc cref="FindChild(Node, string)"/>
    public static Node? FindChildObj(this Node thisTransform, string path) => thisTransform.Find(path);

    /// <summary>The same from the node's parent on, so that one name finds a sibling.</summary>
    public static Node? FindSameLevel(this Node obj, string path) => obj.Parent?.Find(path);

    /// <inheritdoc cref="FindSameLevel(Node, string)"/>
    public static T? FindSameLevel<T>(this Node obj, string path) where T : class => obj.FindSameLevel(path)?.Get<T>();

    public static Node RemoveAllChild(this Node transform)
    {
        transform.DestroyChildren();
        return transform;
    }
}
