using System.Runtime.InteropServices;

namespace ContentBuilder;

/// <summary>Lays pictures into as few and as small textures as it can. Edges are repeated around each, so none shows its neighbour.</summary>
internal sealed class Atlas
{
    public const int MostPixels = 2048;

    /// <summary>At half size the GPU mixes pixels that lie up to three apart.</summary>
    public const int Edge = 4;

    /// <summary>Raised whenever the same pictures would be laid in another way.</summary>
    private const int Version = 1;

    private const int WidthStep = 64;

    /// <summary>In the textures that several pictures share.</summary>
    private readonly int _sharedPixels;

    public Atlas(IReadOnlyCollection<Picture> pictures)
    {
        List<Picture> left = [.. pictures.Where(IsSmall).OrderByDescending(picture => picture.Height).ThenBy(picture => picture.Name, StringComparer.Ordinal)];
        while (left.Count > 0)
        {
            AtlasPage page = Enumerable.Range(1, MostPixels / WidthStep).Select(steps => new AtlasPage(left, steps * WidthStep))
                .MinBy(page => (left.Count - page.Places.Count, page.Width * page.Height))!;
            foreach ((Picture picture, (int x, int y)) in page.Places)
                Places.Add(picture, (Textures.Count, x, y));
            Textures.Add(Draw(page));
            left.RemoveAll(page.Places.ContainsKey);
        }
        _sharedPixels = Textures.Sum(texture => texture.Width * texture.Height);
        foreach (Picture picture in pictures.Where(picture => !IsSmall(picture)))
        {
            Places.Add(picture, (Textures.Count, 0, 0));
            Textures.Add(new PackedTexture(picture.Width, picture.Height, picture.Packed));
        }
    }

    public List<PackedTexture> Textures { get; } = [];

    /// <summary>The number of a picture's texture and the upper left corner in it.</summary>
    public Dictionary<Picture, (int Texture, int X, int Y)> Places { get; } = [];

    /// <summary>The name under which the atlases of these drawings are kept.</summary>
    public static string KeyOf(IEnumerable<Picture[]> drawings) => Cache.Key([nameof(Atlas), Version, .. drawings.SelectMany(pictures =>
        pictures.SelectMany(picture => (object[])[picture.Name, picture.Width, picture.Height, picture.Packed]).Prepend(pictures.Length))]);

    /// <summary>
    /// What half a page holds lies together. Of more, each drawing has textures of its own: a screen loads those that it shows, not the whole folder.
    /// </summary>
    public static Atlas[] Of(IReadOnlyCollection<Picture[]> drawings)
    {
        var all = new Atlas([.. drawings.SelectMany(pictures => pictures)]);
        return all._sharedPixels > MostPixels * MostPixels / 2 ? [.. drawings.Select(pictures => new Atlas(pictures))] : [all];
    }

    /// <param name="pictures">All that lie in these atlases: a place names its picture by the number in this row.</param>
    public static byte[] Save(Atlas[] atlases, Picture[] pictures)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(atlases.Length);
        foreach (Atlas atlas in atlases)
        {
            writer.Write(atlas.Textures.Count);
            foreach (PackedTexture texture in atlas.Textures)
            {
                writer.Write(texture.Width);
                writer.Write(texture.Height);
                writer.Write(texture.Packed.Length);
                writer.Write(texture.Packed);
            }
            writer.Write(atlas.Places.Count);
            foreach ((Picture picture, (int texture, int x, int y)) in atlas.Places)
            {
                foreach (int number in (ReadOnlySpan<int>)[Array.IndexOf(pictures, picture), texture, x, y])
                    writer.Write(number);
            }
        }
        return stream.ToArray();
    }

    /// <inheritdoc cref="Save"/>
    public static Atlas[] Load(byte[] saved, Picture[] pictures)
    {
        using var reader = new BinaryReader(new MemoryStream(saved));
        var atlases = new Atlas[reader.ReadInt32()];
        foreach (ref Atlas atlas in atlases.AsSpan())
        {
            atlas = new Atlas([]);
            for (int count = reader.ReadInt32(); count > 0; count--)
                atlas.Textures.Add(new PackedTexture(reader.ReadInt32(), reader.ReadInt32(), reader.ReadBytes(reader.ReadInt32())));
            for (int count = reader.ReadInt32(); count > 0; count--)
                atlas.Places.Add(pictures[reader.ReadInt32()], (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()));
        }
        return atlases;
    }

    /// <summary>A large picture is a texture by itself: it is loaded when it is needed, alone.</summary>
    private static bool IsSmall(Picture picture) =>
        picture.Width * picture.Height <= MostPixels * MostPixels / 8 && Math.Max(picture.Width, picture.Height) + 2 * Edge <= MostPixels;

    private static PackedTexture Draw(AtlasPage page)
    {
        int width = page.Width;
        byte[] texture = new byte[width * page.Height * 4];
        Parallel.ForEach(page.Places, place =>
        {
            (Picture picture, (int left, int top)) = place;
            ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(PackedPixels.Unpack(picture.Packed, picture.Width, picture.Height));
            for (int y = -Edge; y < picture.Height + Edge; y++)
            {
                ReadOnlySpan<uint> row = pixels.Slice(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
                Span<uint> target = MemoryMarshal.Cast<byte, uint>(texture.AsSpan()).Slice((top + y) * width + left - Edge, row.Length + 2 * Edge);
                target[..Edge].Fill(row[0]);
                row.CopyTo(target[Edge..]);
                target[^Edge..].Fill(row[^1]);
            }
        });
        return new PackedTexture(width, page.Height, PackedPixels.Pack(texture, width));
    }
}

internal sealed record PackedTexture(int Width, int Height, byte[] Packed);
