using System.Drawing;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>One picture full of glyphs. They stand in rows; a row takes glyphs of about its height.</summary>
internal sealed class GlyphPage : IDisposable
{
    public const int Side = 1024;

    private const int RowStep = 4;

    private readonly byte[] _pixels = GC.AllocateArray<byte>(Side * Side * 4, pinned: true);
    private readonly SKSurface _surface;
    private readonly List<Row> _rows = [];
    private int _usedHeight;

    public GlyphPage(int number)
    {
        Number = number;
        Texture = new Texture(Side, Side);
        Texture.SetPixels(_pixels);
        var info = new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul);
        _surface = SKSurface.Create(info, Marshal.UnsafeAddrOfPinnedArrayElement(_pixels, 0), info.RowBytes);
    }

    public int Number { get; }

    public Texture Texture { get; }

    public SKCanvas Canvas => _surface.Canvas;

    /// <summary>Finds room for a glyph; false when the page is full.</summary>
    public bool Reserve(int width, int height, out Point corner)
    {
        int rowHeight = (height + RowStep - 1) / RowStep * RowStep;
        foreach (ref Row row in CollectionsMarshal.AsSpan(_rows))
        {
            if (row.Height != rowHeight || row.Width + width > Side)
                continue;
            corner = new Point(row.Width, row.Top);
            row.Width += width;
            return true;
        }
        corner = new Point(0, _usedHeight);
        if (_usedHeight + rowHeight > Side)
            return false;
        _rows.Add(new Row(_usedHeight, rowHeight) { Width = width });
        _usedHeight += rowHeight;
        return true;
    }

    public ReadOnlySpan<uint> Pixels(int row, int left, int width) =>
        MemoryMarshal.Cast<byte, uint>(_pixels.AsSpan()).Slice(row * Side + left, width);

    public void Clear()
    {
        _rows.Clear();
        _usedHeight = 0;
        Array.Clear(_pixels);
        Texture.MarkChanged(new Rectangle(0, 0, Side, Side));
    }

    public void Dispose() => _surface.Dispose();

    private record struct Row(int Top, int Height)
    {
        public int Width;
    }
}
