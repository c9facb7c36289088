// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class TypeExtensions
{
    /// <summary>Whatever is made of this type, directly or not, and can itself be made.</summary>
    public static IEnumerable<Type> Subclasses(this Type type) => type.TypeAndSubclasses().Where(found => found != type);

    public static IEnumerable<Type> TypeAndSubclasses(this Type type) =>
        AppDomain.CurrentDomain.GetAssemblies().SelectMany(assembly => assembly.GetTypes()).Where(found => found.IsAssignableTo(type) && !found.IsAbstract);
}
