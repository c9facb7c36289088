using System.Numerics;

namespace Engine;

/// <summary>A picture in the world: as large as it was drawn, with its pivot on the node's place.</summary>
public sealed class WorldSprite : WorldGraphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>The sprite's box around the node's place; the node's own size does not count.</summary>
    public Rect Box => Sprite is null ? default : new Rect(-Sprite.Pivot * Sprite.Size, (Vector2.One - Sprite.Pivot) * Sprite.Size);

    protected internal override Rect Reach => Sprite?.PixelsIn(Box) ?? default;

    internal override void Prepare() => Sprite?.Texture.See();

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (Sprite is not null)
            list.Add(Sprite, Reach, Node.ToWorld, Color.Premultiplied(scope.Alpha), scope);
    }

    protected internal override bool Covers(Vector2 point) =>
        Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && Box.Contains(Vector2.Transform(point, back));
}
