using System.Runtime.InteropServices;

namespace ContentBuilder;

/// <summary>
/// Lays pictures into as few textures as it can, in rows from the tallest to the lowest. Edges are repeated around each, so none shows its
/// neighbour.
/// </summary>
internal sealed class Atlas
{
    private const int MostPixels = 2048;

    /// <summary>At half size the GPU mixes pixels that lie up to three apart.</summary>
    private const int Edge = 4;

    /// <summary>Textures that several pictures may share.</summary>
    private readonly int _pages;

    public Atlas(IReadOnlyCollection<Picture> pictures)
    {
        var page = new List<Picture>();
        int x = 0, y = 0, rowHeight = 0, width = 0;
        foreach (Picture picture in pictures.Where(IsSmall).OrderByDescending(picture => picture.Height)
            .ThenBy(picture => picture.Name, StringComparer.Ordinal))
        {
            int fullWidth = picture.Width + 2 * Edge;
            int fullHeight = picture.Height + 2 * Edge;
            if (x + fullWidth > MostPixels)
            {
                y += rowHeight;
                (x, rowHeight) = (0, 0);
            }
            if (y + fullHeight > MostPixels)
            {
                Close();
                (x, y, rowHeight, width) = (0, 0, 0, 0);
            }
            Places.Add(picture, (Textures.Count, x + Edge, y + Edge));
            page.Add(picture);
            x += fullWidth;
            rowHeight = Math.Max(rowHeight, fullHeight);
            width = Math.Max(width, x);
        }
        Close();
        _pages = Textures.Count;
        foreach (Picture picture in pictures.Where(picture => !IsSmall(picture)))
        {
            Places.Add(picture, (Textures.Count, 0, 0));
            Textures.Add(new PackedTexture(picture.Width, picture.Height, picture.Packed));
        }

        void Close()
        {
            if (page.Count > 0)
                Textures.Add(Draw(page, width, y + rowHeight));
            page.Clear();
        }
    }

    public List<PackedTexture> Textures { get; } = [];

    /// <summary>The number of a picture's texture and the upper left corner in it.</summary>
    public Dictionary<Picture, (int Texture, int X, int Y)> Places { get; } = [];

    /// <summary>
    /// What one page holds lies together. Of more, each drawing has textures of its own: a screen loads those that it shows, not the whole folder.
    /// </summary>
    public static IEnumerable<Atlas> Of(IReadOnlyCollection<Picture[]> drawings)
    {
        var all = new Atlas([.. drawings.SelectMany(pictures => pictures)]);
        return all._pages > 1 ? drawings.Select(pictures => new Atlas(pictures)) : [all];
    }

    /// <summary>A large picture is a texture by itself: it is loaded when it is needed, alone.</summary>
    private static bool IsSmall(Picture picture) =>
        picture.Width * picture.Height <= MostPixels * MostPixels / 8 && Math.Max(picture.Width, picture.Height) + 2 * Edge <= MostPixels;

    private PackedTexture Draw(List<Picture> pictures, int width, int height)
    {
        byte[] texture = new byte[width * height * 4];
        Parallel.ForEach(pictures, picture =>
        {
            ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(PackedPixels.Unpack(picture.Packed, picture.Width, picture.Height));
            var (_, left, top) = Places[picture];
            for (int y = -Edge; y < picture.Height + Edge; y++)
            {
                ReadOnlySpan<uint> row = pixels.Slice(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
                Span<uint> target = MemoryMarshal.Cast<byte, uint>(texture.AsSpan()).Slice((top + y) * width + left - Edge, row.Length + 2 * Edge);
                target[..Edge].Fill(row[0]);
                row.CopyTo(target[Edge..]);
                target[^Edge..].Fill(row[^1]);
            }
        });
        return new PackedTexture(width, height, PackedPixels.Pack(texture, width));
    }
}

internal sealed record PackedTexture(int Width, int Height, byte[] Packed);
