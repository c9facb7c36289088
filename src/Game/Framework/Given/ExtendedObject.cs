// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class ExtendedObject
{
    /// <summary>Everything below a node, at any depth, itself left out.</summary>
    public static Node[] GetAllChilds(this Node self, bool includeHidden) => [.. self.Below(includeHidden).Skip(1)];

    public static T[] GetChildsComponent<T>(this Node self, bool includeHidden) where T : Component =>
        [.. self.GetAllBelow<T>(includeHidden).Where(component => component.Node != self)];

    /// <summary>The names of all that is around a node and its own, the outermost first.</summary>
    public static string GetPathAllParent(this Node self) => self.Path;
}
