using System.Numerics;

namespace Engine;

/// <summary>A picture in the world: as large as it was drawn, with its pivot on the node's place.</summary>
public sealed class WorldSprite : WorldGraphic, IOutlined
{
    public Sprite? Sprite { get; set; }

    /// <summary>The sprite's box around the node's place; the node's own size does not count.</summary>
    public Rect Box => Sprite is null ? default : new Rect(-Sprite.Pivot * Sprite.Size, (Vector2.One - Sprite.Pivot) * Sprite.Size);

    public bool HasOutline => Sprite is not null && Outline.Of(Sprite) is not null;

    protected internal override Rect Reach => Sprite?.PixelsIn(Box) ?? default;

    public bool IsTouchedAt(Vector2 point) => Outlined(point) is var (outline, own) && outline.IsTouched(Reach, own);

    public bool HidesAt(Vector2 point) => Alpha >= 1f && Outlined(point) is var (outline, own) && outline.Hides(Reach, own);

    internal override bool Prepare() => Sprite?.Texture.See() ?? true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (Sprite is not null)
            list.Add(Sprite, Reach, Node.ToWorld, Color.Premultiplied(scope.Alpha), scope);
    }

    private (Outline Outline, Vector2 Own)? Outlined(Vector2 point) =>
        Sprite is not null && Outline.Of(Sprite) is { } outline && Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) ? (outline, Vector2.Transform(point, back)) : null;

    protected internal override bool Covers(Vector2 point) =>
        Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back) && Box.Contains(Vector2.Transform(point, back));
}
