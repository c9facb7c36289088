// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

public static partial class MyMethod
{
    public static void setLocalScale(Node node, Vector2 scale) => node.Scale = scale;

    public static void setLocalPosition(Node node, Vector2 position) => node.LocalPosition = position;

    /// <summary>Sets a node's angle on the screen, whatever the rotation of its parents.</summary>
    public static void setLocalRotate(Node node, float degrees) => node.SetEulerAnglesZ(degrees);

    /// <summary>Shows or hides every node with a tag. Nodes that are already hidden are not found.</summary>
    public static void setActiveObjectTag(string tag, bool isEnable) => Tree.AllTagged(tag).ForEach(node => node.Active = isEnable);

    public static void setDestroyTag(string tag) => Tree.AllTagged(tag).ForEach(node => node.Destroy());

    /// <summary>This node and all nodes below it.</summary>
    public static Node[] GetChildren(Node? parent, bool includeHidden) => parent.Exists() ? [.. parent.Below(includeHidden)] : [];

    /// <summary>Shows or hides the node at a path below the parent, if there is one.</summary>
    public static void ctrlChild(Node parent, string childName, bool isActive) => parent.SetActive(childName, isActive);

    /// <summary>"/Canvas/Popup/Button".</summary>
    public static string GetObjectPath(Node node) => $"/{node.Path}";
}
