// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class TypeExtensions
{
    /// <summary>All types derived from this one, directly or indirectly, that can be instantiated.</summary>
    public static IEnumerable<Type> Subclasses(this Type type) => type.TypeAndSubclasses().Where(found => found != type);

    public static IEnumerable<Type> TypeAndSubclasses(this Type type) =>
        AppDomain.CurrentDomain.GetAssemblies().SelectMany(assembly => assembly.GetTypes()).Where(found => found.IsAssignableTo(type) && !found.IsAbstract);
}
