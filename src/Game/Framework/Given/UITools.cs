// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Framework.Util;

public static partial class UITools
{
    /// <summary>A copy that stays where the template stands, on the parent's layer.</summary>
    public static Node AddChildOriginal(this Node parent, Node template)
    {
        Node child = template.Copy(template.Parent);
        child.Layer = parent.Layer;
        child.SetParent(parent, keepPlaceOnScreen: true);
        return child;
    }

    /// <summary>The same with a template that is built in; it stands where its file puts it in the scene.</summary>
    public static Node? AddChildOriginal(this Node parent, string path)
    {
        Node? child = BuiltIn(path)?.Create();
        child?.Layer = parent.Layer;
        child?.SetParent(parent, keepPlaceOnScreen: true);
        return child;
    }

    /// <summary>Destroys a component alone; its node stays.</summary>
    public static void Destroy(Component? obj)
    {
        if (obj.Exists())
            obj.Destroy();
    }

    /// <inheritdoc cref="Destroy(Node?)"/>
    public static void DestroyImmediate(Node? obj) => Destroy(obj);

    public static T AddMissingComponent<T>(this Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static T? GetParent<T>(this Node obj) where T : class => obj.Parent?.Get<T>();

    /// <summary>The nearest one around a node, and not its own.</summary>
    public static T? GetComponentInParents<T>(this Node obj) where T : class => obj.Parent?.GetAbove<T>();

    /// <summary>All of a kind that are shown.</summary>
    public static List<T> FindActiveObject<T>() where T : class => Tree.All<T>();

    /// <summary>Sends a message to everything that is shown.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (Node node in Tree.All<Component>().Select(component => component.Node).Distinct())
        {
            if (node.Exists())
                node.Send(funcName, param);
        }
    }

    /// <summary>Where the content of a scroll view must stand so that one sees a child of it.</summary>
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
