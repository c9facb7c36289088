using System.Numerics;

namespace Engine;

/// <summary>A picture or a part of one, with its size in design units and the edges that do not stretch.</summary>
public sealed record Sprite(string Name, Texture Texture, Vector2 Size)
{
    /// <summary>Texture coordinates of its corners, from 0 to 1; y grows downwards.</summary>
    public Vector2 UvMin { get; init; }

    public Vector2 UvMax { get; init; } = Vector2.One;

    /// <summary>The point that lies on the node's position, as a fraction of the size, from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, bottom, right and top edges, in design units, that keep their size when the sprite is stretched.</summary>
    public Vector4 Border { get; init; }

    /// <summary>
    /// How far the pixels reach beyond the sprite's box on the left, bottom, right and top, as a shadow does.
    /// Less than 0 where a clear edge was cut away.
    /// </summary>
    public Vector4 Overhang { get; init; }

    /// <summary>The rectangle that the pixels cover when the sprite's box is this one. Edges that do not stretch keep their overhang, too.</summary>
    public Rect PixelsIn(in Rect box)
    {
        float x = Border.X + Border.Z > 0f ? 1f : box.Width / Size.X;
        float y = Border.Y + Border.W > 0f ? 1f : box.Height / Size.Y;
        return new Rect(
            new Vector2(box.Min.X - Overhang.X * x, box.Min.Y - Overhang.Y * y),
            new Vector2(box.Max.X + Overhang.Z * x, box.Max.Y + Overhang.W * y));
    }
}
