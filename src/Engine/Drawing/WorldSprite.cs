using System.Numerics;

namespace Engine;

/// <summary>A picture in the world, at its own size, with its pivot on the node's position.</summary>
public sealed class WorldSprite : WorldGraphic, IHitTestable
{
    public Sprite? Sprite { get; set; }

    /// <summary>The sprite's box around the node's place; the node's own size does not count.</summary>
    public Rect Box => Sprite is null ? default : new Rect(-Sprite.Pivot * Sprite.Size, (Vector2.One - Sprite.Pivot) * Sprite.Size);

    public bool HasHitMask => Sprite is not null && HitMask.Of(Sprite) is not null;

    protected internal override Rect Bounds => Sprite?.PixelsIn(Box) ?? default;

    public bool IsTouchedAt(Vector2 point) => HitMaskAt(point) is var (mask, own) && mask.IsTouched(Bounds, own);

    public bool HidesAt(Vector2 point) => Alpha >= 1f && HitMaskAt(point) is var (mask, own) && mask.Hides(Bounds, own);

    internal override bool Prepare() => Sprite?.Texture.Request() ?? true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (Sprite is not null)
            list.Add(Sprite, Bounds, Node.ToWorld, Color.Premultiplied(scope.Alpha), scope);
    }

    private (HitMask Mask, Vector2 Own)? HitMaskAt(Vector2 point) =>
        Sprite is not null && HitMask.Of(Sprite) is { } mask && Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) ? (mask, Vector2.Transform(point, back)) : null;

    protected internal override bool Covers(Vector2 point) =>
        Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && Box.Contains(Vector2.Transform(point, back));
}
