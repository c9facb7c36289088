using System.CodeDom.Compiler;
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;

namespace Tests;

/// <summary>All state that changes belongs to a world. Otherwise a restarted game, and the next test, would begin with what the last one has left.</summary>
public sealed class StaticStateTests
{
    private static readonly string[] Projects = ["Engine", "Game", "Services", "Desktop"];

    /// <summary>The fields that <see cref="PerWorld{T}"/> itself needs.</summary>
    private static readonly string[] Allowed = ["World._current", "PerWorldSlots._count"];

    [Fact]
    public void NothingStaticChanges()
    {
        var fresh = new FreshAssemblies();              // loaded again, so that no other test has filled their fields
        IEnumerable<string> found =
            from project in Projects
            from type in fresh.LoadFromAssemblyName(new AssemblyName(project)).GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.IsDefined(typeof(GeneratedCodeAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || HoldsState(field))
            select $"{type.Name}.{field.Name}";
        Assert.True(!found.Except(Allowed).Any(), string.Join(", ", found.Except(Allowed)));
    }

    /// <summary>
    /// An empty collection is there to be filled, whereas tables are full from the beginning. A cache in which all threads find the same values is not state.
    /// One of our own objects holds state if any of its fields can be set.
    /// </summary>
    private static bool HoldsState(FieldInfo field)
    {
        if (field.DeclaringType!.ContainsGenericParameters || field.GetValue(null) is not { } value || value is string or Array or ValueType)
            return false;
        Type type = value.GetType();
        if (value is IEnumerable items)
            return !items.Cast<object>().Any() && !(type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ConcurrentDictionary<,>));
        return Projects.Contains(type.Assembly.GetName().Name)
            && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Any(own => !own.IsInitOnly && !own.Name.EndsWith(">P", StringComparison.Ordinal));
    }

    private sealed class FreshAssemblies() : AssemblyLoadContext("fresh", isCollectible: true)
    {
        protected override Assembly? Load(AssemblyName name) =>
            Projects.Contains(name.Name) ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, $"{name.Name}.dll")) : null;
    }
}
