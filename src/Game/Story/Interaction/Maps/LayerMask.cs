using System.Numerics;

namespace Game.Story;

/// <summary>Masks a layer with the picture of another one, which may be hidden: a shadow falls on walls, and not on the river behind the window.</summary>
public sealed class LayerMask : Component, IDrawScope
{
    /// <summary>The layer whose picture is the mask.</summary>
    public Node? Other { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Other?.Get<WorldSprite>() is not { Sprite: { } sprite } picture)
            return;
        Rect pixels = sprite.PixelsIn(picture.Box).Transform(Other.ToWorld);
        scope.Effect = new Effect(EffectKind.Mask, sprite.Texture, pixels.Edges, new Vector4(sprite.UvMin, sprite.UvMax.X, sprite.UvMax.Y));
    }
}
