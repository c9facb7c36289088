using System.Runtime.InteropServices;

namespace ContentBuilder;

/// <summary>
/// Packs pictures into as few and as small textures as possible. The edge pixels of each picture are repeated around it, so that its neighbours do not show
/// through.
/// </summary>
internal sealed class Atlas
{
    public const int MostPixels = 2048;

    /// <summary>When a texture is drawn at half its size, the GPU blends pixels that are up to three apart.</summary>
    public const int Edge = 4;

    /// <summary>Must be increased whenever the same pictures would be packed differently.</summary>
    public const int Version = 3;

    private const int WidthStep = 64;

    private readonly List<AtlasPage> _pages = [];

    /// <summary>Pictures that are too large to share a texture.</summary>
    private readonly Picture[] _alone;

    public Atlas(IReadOnlyCollection<Picture> pictures)
    {
        List<Picture> left = [.. pictures.Where(picture => picture.IsSmall).OrderByDescending(picture => picture.Height).ThenBy(picture => picture.Name, StringComparer.Ordinal)];
        while (left.Count > 0)
        {
            AtlasPage page = Enumerable.Range(1, MostPixels / WidthStep).Select(steps => new AtlasPage(left, steps * WidthStep))
                .MinBy(page => (left.Count - page.Places.Count, page.Width * page.Height))!;
            foreach ((Picture picture, (int x, int y)) in page.Places)
                Places.Add(picture, (_pages.Count, x, y));
            _pages.Add(page);
            left.RemoveAll(page.Places.ContainsKey);
        }
        _alone = [.. pictures.Where(picture => !picture.IsSmall)];
        foreach ((int i, Picture picture) in _alone.Index())
            Places.Add(picture, (_pages.Count + i, 0, 0));
    }

    /// <summary>The index of each picture's texture, and its upper left corner there.</summary>
    public Dictionary<Picture, (int Texture, int X, int Y)> Places { get; } = [];

    /// <summary>
    /// If all pictures fit into half a page, they share textures. Otherwise each drawing has its own: a screen then loads only the drawings that it shows, not
    /// the whole folder.
    /// </summary>
    public static Atlas[] Of(IReadOnlyCollection<Picture[]> drawings)
    {
        var all = new Atlas([.. drawings.SelectMany(pictures => pictures)]);
        return all._pages.Sum(page => page.Width * page.Height) > MostPixels * MostPixels / 2 ? [.. drawings.Select(pictures => new Atlas(pictures))] : [all];
    }

    public PackedTexture[] Draw() =>
        [.. _pages.Select(Draw), .. _alone.Select(picture => new PackedTexture(picture.Width, picture.Height, picture.Packed))];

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
        return new PackedTexture(width, page.Height, PackedPixels.Pack(texture, width, page.Height, width * 4));
    }
}

internal sealed record PackedTexture(int Width, int Height, byte[] Packed);
