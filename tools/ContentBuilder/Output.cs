using System.Numerics;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>Takes what a maker makes of one source.</summary>
public sealed class Output
{
    /// <summary>The game reads it with Assets.Bytes(name) or Assets.Text(name).</summary>
    public void Add(string name, byte[] bytes) => throw new NotImplementedException($"{name} {bytes.Length}");

    public void Add(string name, string text) => Add(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>The game gets it with Assets.Sprite(name). Small pictures of one source folder share an atlas.</summary>
    public void Add(Picture picture) => throw new NotImplementedException(picture.Name);
}

/// <summary>A sprite before it has a place in an atlas.</summary>
/// <param name="Pixels">Premultiplied.</param>
/// <param name="Size">In design units; the pixels may be finer or coarser.</param>
public sealed record Picture(string Name, SKBitmap Pixels, Vector2 Size)
{
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, bottom, right and top edges that do not stretch, in design units.</summary>
    public Vector4 Border { get; init; }
}
