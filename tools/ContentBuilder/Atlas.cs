using System.Runtime.InteropServices;

namespace ContentBuilder;

/// <summary>Lays pictures into as few and as small textures as it can. Edges are repeated around each, so none shows its neighbour.</summary>
internal sealed class Atlas
{
    public const int MostPixels = 2048;

    /// <summary>At half size the GPU mixes pixels that lie up to three apart.</summary>
    public const int Edge = 4;

    /// <summary>Raised whenever the same pictures would be laid in another way.</summary>
    public const int Version = 1;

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

    /// <summary>
    /// What half a page holds lies together. Of more, each drawing has textures of its own: a screen loads those that it shows, not the whole folder.
    /// </summary>
    public static Atlas[] Of(IReadOnlyCollection<Picture[]> drawings)
    {
        var all = new Atlas([.. drawings.SelectMany(pictures => pictures)]);
        return all._sharedPixels > MostPixels * MostPixels / 2 ? [.. drawings.Select(pictures => new Atlas(pictures))] : [all];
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
