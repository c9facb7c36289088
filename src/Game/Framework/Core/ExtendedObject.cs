namespace Game.Framework;

/// <summary>Shortcuts for searching the tree. Each call creates a new list, so they are only for set-up.</summary>
public static partial class ExtendedObject
{
    public static Node[] GetChilds(this Node self) => [.. self.Children];

    /// <summary>Adds a component by the name of its class. If there is no such class, nothing happens: content may name one that does not exist.</summary>
    public static Component? AddByName(this Node self, string className) =>
        World.Current.Options.Registry.Component(className) is { IsAbstract: false } type ? self.Add((Component)Activator.CreateInstance(type)!) : null;
}
