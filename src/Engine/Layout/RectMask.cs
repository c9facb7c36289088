namespace Engine;

/// <summary>Hides what lies outside its node's rectangle, of all below it. The rectangle stays upright.</summary>
public sealed class RectMask : Component, IDrawScope
{
    void IDrawScope.Enter(ref DrawScope scope) => scope.Clip = scope.Clip.Intersect(Node.Rect.Transform(Node.ToWorld));
}
