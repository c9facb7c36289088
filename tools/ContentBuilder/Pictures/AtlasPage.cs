namespace ContentBuilder;

/// <summary>Packs pictures into one texture, each as high up as it fits. Those that do not fit are left out.</summary>
internal sealed class AtlasPage
{
    /// <summary>Pictures start at the columns of a grid; the width of a column in pixels.</summary>
    private const int Column = 4;

    public AtlasPage(IEnumerable<Picture> pictures, int mostWidth)
    {
        int[] filled = new int[mostWidth / Column];             // how far down each column is filled
        foreach (Picture picture in pictures)
        {
            int columns = (picture.Width + 2 * Atlas.Edge + Column - 1) / Column;
            int place = -1;
            int top = Atlas.MostPixels - picture.Height - 2 * Atlas.Edge + 1;
            for (int i = 0; i + columns <= filled.Length; i++)
            {
                int lowest = Lowest(filled.AsSpan(i, columns));
                if (lowest < top)
                    (place, top) = (i, lowest);
            }
            if (place < 0)
                continue;
            int bottom = top + picture.Height + 2 * Atlas.Edge;
            filled.AsSpan(place, columns).Fill(bottom);
            Places.Add(picture, (place * Column + Atlas.Edge, top + Atlas.Edge));
            Width = Math.Max(Width, (place + columns) * Column);
            Height = Math.Max(Height, bottom);
        }
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The upper left corner of each picture.</summary>
    public Dictionary<Picture, (int X, int Y)> Places { get; } = [];

    private static int Lowest(ReadOnlySpan<int> filled)
    {
        int lowest = 0;
        foreach (int depth in filled)
            lowest = Math.Max(lowest, depth);
        return lowest;
    }
}
