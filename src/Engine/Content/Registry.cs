using System.Reflection;

namespace Engine;

/// <summary>What content may name: every component of the given assemblies by its class name, with its public fields and its <see cref="FromContentAttribute"/> methods.</summary>
public sealed class Registry(params Assembly[] assemblies)
{
    public Type? Component(string name) => throw new NotImplementedException($"{name} {assemblies.Length}");
}
