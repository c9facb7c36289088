// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static partial class TransformExtensions
{
    /// <inheritdoc cref="FindChild(Node, string)"/>
    public static Node? FindChildObj(this Node thisTransform, string path) => thisTransform.Find(path);

    /// <summary>The node at a path below the node's parent, so that a single name finds a sibling.</summary>
    public static Node? FindSameLevel(this Node obj, string path) => obj.Parent?.Find(path);

    /// <inheritdoc cref="FindSameLevel(Node, string)"/>
    public static T? FindSameLevel<T>(this Node obj, string path) where T : class => obj.FindSameLevel(path)?.Get<T>();
}
