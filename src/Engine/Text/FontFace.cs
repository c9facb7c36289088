using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>One font file: which glyph stands for a character, and how much room it takes.</summary>
internal sealed class FontFace : IDisposable
{
    private const float MeasuredSize = 1000f;

    private readonly SKFont _measured;
    private readonly Dictionary<int, GlyphShape> _shapes = [];
    private readonly Func<int, GlyphShape?> _substitute;

    /// <param name="substitute">Looks elsewhere for a character that this face lacks.</param>
    public FontFace(SKTypeface typeface, Func<int, GlyphShape?> substitute)
    {
        Typeface = typeface;
        _substitute = substitute;
        _measured = new SKFont(typeface, MeasuredSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
        SKFontMetrics metrics = _measured.Metrics;
        LineHeight = (metrics.Descent - metrics.Ascent + metrics.Leading) / MeasuredSize;
    }

    public SKTypeface Typeface { get; }

    /// <summary>As a share of the font size, as all measures here.</summary>
    public float LineHeight { get; }

    public bool Has(int character) => _measured.ContainsGlyph(character);

    public GlyphShape Shape(int character)
    {
        if (_shapes.TryGetValue(character, out GlyphShape? cached))
            return cached;
        ushort glyph = _measured.GetGlyph(character);
        GlyphShape shape = (glyph == 0 ? _substitute(character) : null) ?? Measure(glyph);
        _shapes.Add(character, shape);
        return shape;
    }

    public void Dispose()
    {
        _measured.Dispose();
        Typeface.Dispose();
    }

    private GlyphShape Measure(ushort glyph)
    {
        float width = 0;
        SKRect ink = default;
        _measured.GetGlyphWidths(new ReadOnlySpan<ushort>(ref glyph), MemoryMarshal.CreateSpan(ref width, 1), MemoryMarshal.CreateSpan(ref ink, 1), null);
        return new GlyphShape(this, glyph, width / MeasuredSize, ink.Left / MeasuredSize, ink.Right / MeasuredSize);
    }
}

/// <summary>What a character looks like in a font, at any size. Measures are shares of the font size.</summary>
internal sealed class GlyphShape(FontFace face, ushort glyph, float width, float inkLeft, float inkRight)
{
    public FontFace Face { get; } = face;

    public ushort Glyph { get; } = glyph;

    public float Width { get; } = width;

    public float InkLeft { get; } = inkLeft;

    public float InkRight { get; } = inkRight;

    public bool HasInk => InkRight > InkLeft;
}
