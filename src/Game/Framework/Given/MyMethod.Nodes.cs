// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

public static partial class MyMethod
{
    public static void setLocalScale(Node node, Vector2 scale) => node.Scale = scale;

    public static void setLocalPosition(Node node, Vector2 position) => node.LocalPosition = position;

    /// <summary>Turns a node to an angle on the screen, whatever its parents are turned to.</summary>
    public static void setLocalRotate(Node node, float degrees) => node.SetEulerAnglesZ(degrees);

    /// <summary>Shows or hides every node with a tag. One that is hidden already is not found.</summary>
    public static void setActiveObjectTag(string tag, bool isEnable) => Tree.AllTagged(tag).ForEach(node => node.Active = isEnable);

    public static void setDestroyTag(string tag) => Tree.AllTagged(tag).ForEach(node => node.Destroy());

    /// <summary>This node and all below it.</summary>
    public static Node[] GetChildren(Node? parent, bool includeHidden) => parent.Exists() ? [.. parent.Below(includeHidden)] : [];

    /// <summary>Shows or hides what is at a path below a node, if there is something.</summary>
    public static void ctrlChild(Node parent, string childName, bool isActive) => parent.SetActive(childName, isActive);

    /// <summary>"/Canvas/Popup/Button".</summary>
    public static string GetObjectPath(Node node) => $"/{node.Path}";
}
