using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which of the frame's calls a kind of component listens to, so that a thousand silent ones cost nothing.</summary>
internal sealed class ComponentCalls(Type type)
{
    private static readonly ConcurrentDictionary<Type, ComponentCalls> Known = new();

    public bool Update { get; } = Overrides(type, "OnUpdate");

    public bool LateUpdate { get; } = Overrides(type, "OnLateUpdate");

    public bool SizeChanged { get; } = Overrides(type, "OnSizeChanged");

    public static ComponentCalls Of(Type type) => Known.GetOrAdd(type, static t => new ComponentCalls(t));

    private static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
