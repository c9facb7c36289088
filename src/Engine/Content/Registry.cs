using System.Reflection;

namespace Engine;

/// <summary>What content may name: every component of the engine and of the given assemblies, by its class name. Nothing else can be made or called.</summary>
public sealed class Registry(params Assembly[] assemblies)
{
    public static readonly Registry OfEngine = new();

    private readonly Task<Names> _names = Task.Run(() => new Names(assemblies));        // ready when the window is

    /// <summary>The component class of exactly this name.</summary>
    public Type? Component(string name) => _names.Result.Components.GetValueOrDefault(name);

    /// <summary>The class meant by the short form of a node, whatever its letter case: "image" makes a node with an Image.</summary>
    internal Type? ComponentOfNode(string name) => _names.Result.Nodes.GetValueOrDefault(name);

    private sealed class Names
    {
        public readonly Dictionary<string, Type?> Components = new(StringComparer.Ordinal);
        public readonly Dictionary<string, Type> Nodes = new(StringComparer.OrdinalIgnoreCase);

        public Names(Assembly[] assemblies)
        {
            foreach (Type type in assemblies.Prepend(typeof(Registry).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()))
            {
                if (!type.IsSubclassOf(typeof(Component)) || type.IsGenericTypeDefinition)
                    continue;
                if (!Components.TryAdd(type.Name, type))
                    Components[type.Name] = null;           // two classes of one name cannot be told apart, so neither can be named
                Nodes.TryAdd(type.Name, type);
            }
        }
    }
}

/// <summary>
/// Marks a method that content may name: for a button in a scene file, say, or as a message to a node (<see cref="Messages.Send"/>). It has one parameter at
/// most. If it returns an enumerator, that runs as a routine of its component.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromContentAttribute : Attribute;

/// <summary>Marks a text that names something made by the content builder, so that a wrong name is found when content is built.</summary>
/// <param name="extension">What the maker adds to the name, such as ".sound".</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AssetNameAttribute(string extension) : Attribute
{
    public string Extension { get; } = extension;
}
