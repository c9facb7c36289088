// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

public static partial class UITools
{
    /// <summary>Creates a copy at the template's own position, on the parent's layer.</summary>
    public static Node AddChildOriginal(this Node parent, Node template)
    {
        Node child = template.Copy(template.Parent);
        child.Layer = parent.Layer;
        child.SetParent(parent, keepWorldPlace: true);
        return child;
    }

    /// <summary>The same with a built-in template; it keeps the position in the scene that its file defines.</summary>
    public static Node? AddChildOriginal(this Node parent, string path)
    {
        Node? child = BuiltIn(path)?.Create();
        child?.Layer = parent.Layer;
        child?.SetParent(parent, keepWorldPlace: true);
        return child;
    }

    /// <summary>Destroys only the component; its node stays.</summary>
    public static void Destroy(Component? obj)
    {
        if (obj.Exists())
            obj.Destroy();
    }

    /// <inheritdoc cref="Destroy(Node?)"/>
    public static void DestroyImmediate(Node? obj) => Destroy(obj);

    public static T AddMissingComponent<T>(this Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static T? GetParent<T>(this Node obj) where T : class => obj.Parent?.Get<T>();

    /// <summary>The nearest component of this type above a node, not on the node itself.</summary>
    public static T? GetComponentInParents<T>(this Node obj) where T : class => obj.Parent?.GetAbove<T>();

    /// <summary>All visible components of this type.</summary>
    public static List<T> FindActiveObject<T>() where T : class => Tree.All<T>();

    /// <summary>Sends a message to all visible nodes.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (Node node in Tree.All<Component>().Select(component => component.Node).Distinct())
        {
            if (node.Exists())
                node.Send(funcName, param);
        }
    }

    /// <summary>The position of a scroll view's content at which one of its children is visible.</summary>
    public static Vector2 GetSnapToPositionToBringChildIntoView(this ScrollView instance, Vector2 childLocalPosition)
    {
        Layouts.Rebuild(instance.Node);
        return -(instance.Content!.Parent!.LocalPosition + childLocalPosition);
    }

    public static void ReplaceText(Node go, string oldString, string newString)
    {
        if (go.Get<Text>() is { } text)
            text.Value = text.Value.Replace(oldString, newString, StringComparison.Ordinal);
    }
}
