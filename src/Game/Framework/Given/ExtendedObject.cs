// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class ExtendedObject
{
    /// <summary>All nodes below this one, at any depth.</summary>
    public static Node[] GetAllChilds(this Node self, bool includeHidden) => [.. self.Below(includeHidden).Skip(1)];

    public static T[] GetChildsComponent<T>(this Node self, bool includeHidden) where T : Component =>
        [.. self.GetAllBelow<T>(includeHidden).Where(component => component.Node != self)];

    /// <summary>The path of a node: the names of all its parents, outermost first, and its own.</summary>
    public static string GetPathAllParent(this Node self) => self.Path;
}
