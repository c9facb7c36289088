namespace Game.Framework;

/// <summary>Shortcuts for searching the tree, for set-up: each call makes a new list.</summary>
public static partial class ExtendedObject
{
    public static Node[] GetChilds(this Node self) => [.. self.Children];

    /// <summary>Adds a component by the name of its class. Content may name one that is not there: nothing is added then.</summary>
    public static Component? AddByName(this Node self, string className) =>
        World.Current.Options.Registry.Component(className) is { IsAbstract: false } type ? self.Add((Component)Activator.CreateInstance(type)!) : null;
}
