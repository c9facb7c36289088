namespace ContentBuilder;

/// <summary>
/// Finds out where a picture is solid, in cells of a few pixels. Gaps inside a thing count as solid, and so does a narrow rim around it; but gaps are not
/// opaque.
/// </summary>
internal static class HitMaskMaker
{
    private const int UsualCell = 8;
    private const int MostCells = 128;

    /// <summary>Shadows and glows have a lower alpha.</summary>
    private const byte Solid = 210;

    /// <summary>With a lower alpha, what is behind can be seen through it: night, smoke.</summary>
    private const byte Opaque = 250;

    /// <summary>Solid areas grow by this many cells and shrink again, which closes gaps up to twice as wide.</summary>
    private const int Gap = 3;

    /// <summary>Adds a mask for each picture that is solid anywhere.</summary>
    public static void AddTo(Output output)
    {
        foreach ((Picture picture, byte[]? mask) in output.Pictures.SelectInParallel(picture => (picture, Make(picture))))
        {
            if (mask is not null)
                output.Add(picture.Name + HitMask.Extension, mask);
        }
    }

    private static byte[]? Make(Picture picture)
    {
        int cell = Math.Max(UsualCell, (Math.Max(picture.Width, picture.Height) + MostCells - 1) / MostCells);
        int columns = (picture.Width + cell - 1) / cell;
        int rows = (picture.Height + cell - 1) / cell;
        byte[] pixels = PackedPixels.Unpack(picture.Packed, picture.Width, picture.Height);
        var solid = new Cells(columns, rows);
        bool[] opaque = new bool[columns * rows];
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                int opaquePixels = 0;
                for (int y = row * cell; y < Math.Min(row * cell + cell, picture.Height); y++)
                {
                    for (int x = column * cell; x < Math.Min(column * cell + cell, picture.Width); x++)
                    {
                        byte alpha = pixels[(y * picture.Width + x) * 4 + 3];
                        solid[column, row] |= alpha > Solid;
                        opaquePixels += alpha >= Opaque ? 1 : 0;
                    }
                }
                opaque[row * columns + column] = opaquePixels > cell * cell / 2;
            }
        }
        return solid.HasAny
            ? HitMask.Save(columns, rows, solid.Grown(Gap).WithoutHoles().Shrunk(Gap).Grown(1).Inner(), opaque)
            : null;
    }

    /// <summary>A grid with an empty margin, so that solid areas can grow over its edge.</summary>
    private sealed class Cells(int columns, int rows)
    {
        private const int Margin = Gap + 1;

        private readonly int _width = columns + 2 * Margin;
        private readonly bool[] _all = new bool[(columns + 2 * Margin) * (rows + 2 * Margin)];

        public bool HasAny => _all.AsSpan().Contains(true);

        public bool this[int x, int y]
        {
            get => _all[(y + Margin) * _width + x + Margin];
            set => _all[(y + Margin) * _width + x + Margin] = value;
        }

        /// <summary>The cells without the margin.</summary>
        public IEnumerable<bool> Inner() => Enumerable.Range(0, columns * rows).Select(i => this[i % columns, i / columns]);

        public Cells Grown(int by) => Spread(by, solid: true);

        public Cells Shrunk(int by) => Spread(by, solid: false);

        /// <summary>Fills everything that cannot be reached from outside.</summary>
        public Cells WithoutHoles()
        {
            var outside = new Cells(columns, rows);
            var open = new Stack<int>([0]);
            while (open.TryPop(out int at))
            {
                if (_all[at] || outside._all[at])
                    continue;
                outside._all[at] = true;
                foreach (int next in (ReadOnlySpan<int>)[at - 1, at + 1, at - _width, at + _width])
                {
                    if (next >= 0 && next < _all.Length && (Math.Abs(next - at) > 1 || next / _width == at / _width))
                        open.Push(next);
                }
            }
            for (int i = 0; i < _all.Length; i++)
                outside._all[i] = !outside._all[i];
            return outside;
        }

        /// <summary>Gives each cell this value if a cell near it has it: first along the rows, then along the columns.</summary>
        private Cells Spread(int by, bool solid)
        {
            Cells across = Along(1, by, solid);
            return across.Along(_width, by, solid);
        }

        private Cells Along(int step, int by, bool solid)
        {
            var spread = new Cells(columns, rows);
            for (int i = 0; i < _all.Length; i++)
            {
                bool isFound = false;
                for (int away = -by; away <= by && !isFound; away++)
                {
                    int at = i + away * step;
                    isFound = at >= 0 && at < _all.Length && _all[at] == solid;
                }
                spread._all[i] = isFound == solid;
            }
            return spread;
        }
    }
}
