namespace Engine;

/// <summary>Exempts its node, and everything below it, from the masks around it.</summary>
public sealed class Unmasked : Component, IDrawScope
{
    void IDrawScope.Enter(ref DrawScope scope) => (scope.Clip, scope.Effect) = (Rect.Everything, default);
}
