using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Adds nodes to the tree and removes them.</summary>
public static partial class UITools
{
    /// <summary>Adds a copy in the centre of the parent, without rotation or scaling. Returns null if there is no template.</summary>
    public static Node? AddChild(this Node? parent, Node? template, string name = "") => Place(template?.Copy(parent), parent, name);

    /// <inheritdoc cref="AddChild(Node?, Node?, string)"/>
    public static Node? AddChild(this Node? parent, Template? template, string name = "") => Place(template?.Create(parent), parent, name);

    /// <summary>The same with a built-in template. If it does not exist, that is reported.</summary>
    public static Node? AddChild(this Node? parent, string path, string name = "") => parent.AddChild(BuiltIn(path), name);

    /// <summary>The same with a template from a bundle.</summary>
    public static Node? AddChildFromAssetbundle(this Node? parent, string assetbundleName, string assetbundlePath) =>
        parent.AddChild(AssetBundleLoader.Load<Template>(assetbundleName, assetbundlePath));

    /// <inheritdoc cref="AddChild(Node?, Node?, string)"/>
    public static Node? Clone(this Node obj, Node? parent) => parent.AddChild(obj);

    /// <summary>Destroys a node, if it still exists.</summary>
    public static void Destroy(Node? obj)
    {
        if (obj.Exists())
            obj.Destroy();
    }

    public static void DestroyChildren(this Node t)
    {
        foreach (Node child in t.Children)
            child.Destroy();
    }

    /// <summary>Shows or hides the node at a path below this one, if there is one.</summary>
    public static void SetActive(this Node go, string findPath, bool active) => go.Find(findPath)?.Active = active;

    /// <summary>If it does not exist, that is reported.</summary>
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
