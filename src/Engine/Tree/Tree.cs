namespace Engine;

/// <summary>Finds things anywhere in the running game: in the open scene first, then among what is kept across scenes.</summary>
public static class Tree
{
    /// <summary>The node at a path that begins with a top node's name, hidden or not.</summary>
    public static Node? Find(string path) => World.Current.Scene.Find(path) ?? World.Current.Kept.Find(path);

    /// <summary>The first shown node with this tag.</summary>
    public static Node? Tagged(string tag) => Shown(tag).FirstOrDefault();

    /// <summary>All shown nodes with this tag.</summary>
    public static List<Node> AllTagged(string tag) => [.. Shown(tag)];

    public static T? First<T>(bool includeHidden = false) where T : class =>
        World.Current.Scene.GetBelow<T>(includeHidden) ?? World.Current.Kept.GetBelow<T>(includeHidden);

    public static List<T> All<T>(bool includeHidden = false) where T : class =>
        [.. World.Current.Scene.GetAllBelow<T>(includeHidden), .. World.Current.Kept.GetAllBelow<T>(includeHidden)];

    private static IEnumerable<Node> Shown(string tag) =>
        World.Current.Scene.Below().Concat(World.Current.Kept.Below()).Where(node => node.Tag == tag && node.ActiveInTree);
}
