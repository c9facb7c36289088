using System.Numerics;

namespace Game.Framework.Util;

/// <summary>Puts things into the tree and takes them out.</summary>
public static partial class UITools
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

    /// <summary>Destroys a node that may be gone already.</summary>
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

    /// <summary>Shows or hides what is at a path below a node, if there is something.</summary>
    public static void SetActive(this Node go, string findPath, bool active) => go.Find(findPath)?.Active = active;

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
