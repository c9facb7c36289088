namespace Game.Framework;

/// <summary>Short ways through the tree, for set-up: each call makes a new list.</summary>
public static class ExtendedObject
{
    /// <summary>Everything below a node, at any depth, itself left out.</summary>
    public static Node[] GetAllChilds(this Node self, bool includeHidden) => [.. self.Below(includeHidden).Skip(1)];

    public static Node[] GetChilds(this Node self) => [.. self.Children];

    public static T[] GetChildsComponent<T>(this Node self, bool includeHidden) where T : Component =>
        [.. self.GetAllBelow<T>(includeHidden).Where(component => component.Node != self)];

    /// <summary>The names of all that is around a node and its own, the outermost first.</summary>
    public static string GetPathAllParent(this Node self) => self.Path;

    /// <summary>Adds a component by the name of its class. Content may name one that is not there: nothing is added then.</summary>
    public static Component? AddByName(this Node self, string className) =>
        World.Current.Options.Registry.Component(className) is { IsAbstract: false } type ? self.Add((Component)Activator.CreateInstance(type)!) : null;
}
