using System.Numerics;

namespace Engine;

/// <summary>A picture or a part of one, with its size in design units and the edges that do not stretch.</summary>
public sealed record Sprite(string Name, Texture Texture, Vector2 Size)
{
    /// <summary>Corners in the texture, from 0 to 1; y grows downwards as the pixels do.</summary>
    public Vector2 PlaceMin { get; init; }

    public Vector2 PlaceMax { get; init; } = Vector2.One;

    /// <summary>The point that stands on the node's place, as a share of the size, from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, bottom, right and top edges, in design units, that keep their size when the sprite is stretched.</summary>
    public Vector4 Border { get; init; }
}
