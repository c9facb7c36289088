namespace Engine;

/// <summary>Lets its node be seen also where a mask around it hides all others.</summary>
public sealed class Unmasked : Component, IDrawScope
{
    void IDrawScope.Enter(ref DrawScope scope) => (scope.Clip, scope.Effect) = (Rect.Everything, default);
}
