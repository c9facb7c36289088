using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Existence
{
    /// <summary>False for what was never there and for what has been destroyed. A kept reference is asked this before it is used.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsDying: false };

    /// <inheritdoc cref="Exists(Node?)"/>
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsGone: false } && !component.Node.IsDying;
}
