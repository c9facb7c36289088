using System.Numerics;

namespace Engine;

/// <summary>Masks everything below it with the alpha of a sprite, or with its inverse.</summary>
public sealed class SpriteMask : Component, IDrawScope
{
    public Sprite? Sprite { get; set; }

    /// <summary>The sprite cuts a hole.</summary>
    public bool Inverse { get; set; }

    /// <summary>The node whose upright rectangle the sprite covers; null for its own.</summary>
    public Node? Frame { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Sprite is null)
            return;
        Node frame = Frame.Exists() ? Frame : Node;
        Rect pixels = Sprite.PixelsIn(frame.Rect).Transform(frame.ToWorld);
        var place = new Vector4(Sprite.UvMin, Sprite.UvMax.X, Sprite.UvMax.Y);
        scope.Effect = new Effect(Inverse ? EffectKind.InverseMask : EffectKind.Mask, Sprite.Texture, pixels.Edges, place);
        if (!Inverse)
            scope.Clip = scope.Clip.Intersect(pixels);
    }
}
