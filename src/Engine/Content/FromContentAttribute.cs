namespace Engine;

/// <summary>
/// Marks a method that content may name: a button's, say, in a scene file, or the receiver of <see cref="Copies.Send"/>.
/// It takes nothing, or one number, truth, text or node.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromContentAttribute : Attribute;
