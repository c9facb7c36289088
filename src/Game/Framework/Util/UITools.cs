using System.Numerics;

namespace Game.Framework;

/// <summary>Puts things into the tree and takes them out.</summary>
public static class UITools
{
    /// <summary>A copy in the middle of its parent, upright and in its own size. No template gives no copy.</summary>
    public static Node? AddChild(this Node? parent, Node? template, string name = "") => Place(template?.Copy(parent), parent, name);

    /// <inheritdoc cref="AddChild(Node?, Node?, string)"/>
    public static Node? AddChild(this Node? parent, Template? template, string name = "") => Place(template?.Create(parent), parent, name);

    /// <summary>The same with a template that is built in. One that is not there is reported.</summary>
    public static Node? AddChild(this Node? parent, string path, string name = "")
    {
        Template? template = AssetBundleLoader.Resource<Template>(path);
        if (template is null)
            Log.Content($"{nameof(UITools)}.{nameof(AddChild)}", $"there is no template \"{path}\"");
        return parent.AddChild(template, name);
    }

    /// <summary>The same with a template out of a bundle.</summary>
    public static Node? AddChildFromAssetbundle(this Node? parent, string assetbundleName, string assetbundlePath) =>
        parent.AddChild(AssetBundleLoader.Load<Template>(assetbundleName, assetbundlePath));

    /// <summary>A copy that stays where the template stands, on the parent's layer.</summary>
    public static Node AddChildOriginal(this Node parent, Node template)
    {
        Node child = template.Copy(template.Parent);
        child.Layer = parent.Layer;
        child.SetParent(parent, keepPlaceOnScreen: true);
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

    public static void DestroyChildren(this Node t)
    {
        foreach (Node child in t.Children)
            child.Destroy();
    }

    public static T AddMissingComponent<T>(this Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static T? GetParent<T>(this Node obj) where T : class => obj.Parent?.Get<T>();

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
