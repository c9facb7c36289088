using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Existence
{
    /// <summary>False for null, and for what has been destroyed. Check a stored reference with it before you use it.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsDying: false };

    /// <inheritdoc cref="Exists(Node?)"/>
    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsGone: false } && !component.Node.IsDying;
}
