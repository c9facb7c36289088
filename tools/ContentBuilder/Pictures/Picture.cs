using System.IO.Compression;
using System.Numerics;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>A sprite before it is packed into a texture. Transparent edges are cut off, but the sprite keeps its size.</summary>
public sealed class Picture
{
    private readonly Lazy<byte[]> _packed;

    private Picture(string name, int width, int height, Lazy<byte[]> packed)
    {
        Name = name;
        Width = width;
        Height = height;
        _packed = packed;
    }

    /// <param name="name">The name by which the game loads it.</param>
    /// <param name="pixels">Premultiplied.</param>
    /// <param name="box">The sprite's own rectangle, in design units from the upper left corner of the pixels. A shadow may be outside of it.</param>
    /// <param name="scale">Pixels per design unit.</param>
    public Picture(string name, SKBitmap pixels, SKRect box, float scale = 1f)
    {
        SKRectI seen = PartOf(pixels);
        Name = name;
        Width = seen.Width;
        Height = seen.Height;
        _packed = new Lazy<byte[]>(PackedPixels.Pack(pixels.GetPixelSpan()[(seen.Top * pixels.RowBytes + seen.Left * 4)..], Width, Height, pixels.RowBytes,
            IsSmall ? CompressionLevel.Fastest : CompressionLevel.Optimal));
        Size = new Vector2(box.Width, box.Height);
        Overhang = new Vector4(box.Left - seen.Left / scale, seen.Bottom / scale - box.Bottom, seen.Right / scale - box.Right, box.Top - seen.Top / scale);
    }

    public string Name { get; }

    public int Width { get; }

    public int Height { get; }

    public byte[] Packed => _packed.Value;

    /// <summary>True if it is packed into a texture with others. A large picture has its own, which is loaded only when it is needed.</summary>
    internal bool IsSmall =>
        Width * Height <= ContentBuilder.Atlas.MostPixels * ContentBuilder.Atlas.MostPixels / 32
        && Math.Max(Width, Height) <= ContentBuilder.Atlas.MostPixels / 2;

    /// <summary>In design units.</summary>
    public Vector2 Size { get; private init; }

    public Vector4 Overhang { get; private init; }

    /// <summary>The rectangle of its pixels, in design units from the upper left corner of its box.</summary>
    public SKRect Seen => new(-Overhang.X, -Overhang.W, Size.X + Overhang.Z, Size.Y + Overhang.Y);

    /// <summary>The point that is placed at the node's position, as a fraction of the size, from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>The widths of the left, bottom, right and top edges that do not stretch, in design units.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Pictures with the same name here share textures, so they are loaded and drawn together. Empty for the atlas of the folder.</summary>
    public string Atlas { get; set; } = "";

    internal void Save(BinaryWriter writer, bool withPixels)
    {
        byte[] pixels = withPixels ? Packed : [];
        writer.Write(Name);
        writer.Write(Width);
        writer.Write(Height);
        writer.Write(pixels.Length);
        writer.Write(pixels);
        SaveShape(writer);
        writer.Write(Atlas);
    }

    /// <summary>Writes size, pivot, border and overhang in the format of a bundle's list of sprites.</summary>
    internal void SaveShape(BinaryWriter writer)
    {
        writer.Write(Size);
        writer.Write(Pivot);
        writer.Write(Border);
        writer.Write(Overhang);
    }

    /// <param name="pixels">Reads the pixels, if the picture was saved without them.</param>
    internal static Picture Load(BinaryReader reader, Func<byte[]> pixels)
    {
        (string name, int width, int height) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        byte[] saved = reader.ReadBytes(reader.ReadInt32());
        return new Picture(name, width, height, saved.Length > 0 ? new Lazy<byte[]>(saved) : new Lazy<byte[]>(pixels))
        {
            Size = reader.ReadVector2(),
            Pivot = reader.ReadVector2(),
            Border = reader.ReadVector4(),
            Overhang = reader.ReadVector4(),
            Atlas = reader.ReadString(),
        };
    }

    /// <summary>
    /// The area of all pixels that are not completely transparent, with one transparent pixel around it if possible, so that its edge stays soft when it is
    /// enlarged.
    /// </summary>
    internal static SKRectI PartOf(SKBitmap pixels)
    {
        ReadOnlySpan<uint> all = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        int left = pixels.Width, top = pixels.Height, right = 0, bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            ReadOnlySpan<uint> row = all.Slice(y * pixels.RowBytes / 4, pixels.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0
            ? new SKRectI(0, 0, 1, 1)
            : SKRectI.Intersect(new SKRectI(left - 1, top - 1, right + 1, bottom + 1), pixels.Info.Rect);
    }
}
