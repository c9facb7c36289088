using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Puts things into the tree and takes them out.</summary>
public static class UITools
{
    /// <summary>A copy in the middle of its parent, upright and in its own size. No template gives no copy.</summary>
    public static Node? AddChild(this Node? parent, Node? template, string name = "") => Place(template?.Copy(parent), parent, name);

    /// <inheritdoc cref="AddChild(Node?, Node?, string)"/>
    public static Node? AddChild(this Node? parent, Template? template, string name = "") => Place(template?.Create(parent), parent, name);

    /// <summary>The same with a template that is built in. One that is not there is reported.</summary>
    public static Node? AddChild(this Node? parent, string path, string name = "") => parent.AddChild(BuiltIn(path), name);

    /// <summary>The same with a template out of a bundle.</summary>
    public static Node? AddChildFromAssetbundle(this Node? parent, string assetbundleName, string assetbundlePath) =>
        parent.AddChild(AssetBundleLoader.Load<Template>(assetbundleName, assetbundlePath));

    /// <inheritdoc cref="AddChild(Node?, Node?, string)"/>
    public static Node? Clone(this Node obj, Node? parent) => parent.AddChild(obj);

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

    /// <summary>Destroys a node that may be gone already.</summary>
    public static void Destroy(Node? obj)
    {
        if (obj.Exists())
            obj.Destroy();
    }

    /// <summary>Destroys a component alone; its node stays.</summary>
    public static void Destroy(Component? obj)
    {
        if (obj.Exists())
            obj.Destroy();
    }

    /// <inheritdoc cref="Destroy(Node?)"/>
    public static void DestroyImmediate(Node? obj) => Destroy(obj);

    public static void DestroyChildren(this Node t)
    {
        foreach (Node child in t.Children)
            child.Destroy();
    }

    public static T AddMissingComponent<T>(this Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static T? GetParent<T>(this Node obj) where T : class => obj.Parent?.Get<T>();

    /// <summary>The nearest one around a node, and not its own.</summary>
    public static T? GetComponentInParents<T>(this Node obj) where T : class => obj.Parent?.GetAbove<T>();

    /// <summary>All of a kind that are shown.</summary>
    public static List<T> FindActiveObject<T>() where T : class => Tree.All<T>();

    /// <summary>Shows or hides what is at a path below a node, if there is something.</summary>
    public static void SetActive(this Node go, string findPath, bool active) => go.Find(findPath)?.Active = active;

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

    /// <summary>One that is not there is reported.</summary>
    private static Template? BuiltIn(string path)
    {
        Template? template = AssetBundleLoader.ResourceLoad<Template>(path);
        if (template is null)
            Log.Content(nameof(UITools), $"there is no template \"{path}\"");
        return template;
    }

    private static Node? Place(Node? child, Node? parent, string name)
    {
        if (child is null)
            return null;
        if (parent is null)
            return child;
        child.LocalPosition = Vector2.Zero;
        child.Rotation = 0f;
        child.Scale = Vector2.One;
        if (name != "")
            child.Name = name;
        return child;
    }
}
